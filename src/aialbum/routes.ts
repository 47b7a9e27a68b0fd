export {};

declare module '../shell/routes/types' {
  interface Routes {
    AIAlbumList: Routes['AlbumList'];
    AIPhotoList: NoParams;
    AIPhotoSectionList: NoParams;
    AIPhotoCarousel: NoParams;
    AIConsent: NoParams;
    AIFaceDetector: NoParams;
    AIUpload: NoParams;
    AISetupDone: NoParams;
    AIPhotoLibrary: NoParams;
  }
}
