export {};

declare module '../shell/routes/types' {
  interface Routes {
    BindNavigator: NoParams;
  }
}
