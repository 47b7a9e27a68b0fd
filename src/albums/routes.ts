export interface AlbumListParams {
  viewBy: 'STUDENT' | 'SCHOOL';
  showCreateDialog: boolean;
  editAlbumMode: boolean;
  removeAlbumMode: boolean;
}

declare module '../shell/routes/types' {
  interface Routes {
    AlbumList: AlbumListParams;
    PhotoList: NoParams;
    PhotoLibrary: NoParams;
    PhotoCarousel: NoParams;
  }
}
