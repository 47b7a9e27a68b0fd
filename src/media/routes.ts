export {};

declare module '../shell/routes/types' {
  interface Routes {
    Video: NoParams;
    VideoContent: NoParams;
    VideoFilter: NoParams;
    VideoList: NoParams;
    YoutubePlayer: NoParams;
    MemberList: NoParams;
    Library: NoParams;
    LibraryFilter: NoParams;
    SchoolInfo: NoParams;
    BarcodeCamera: NoParams;
  }
}
