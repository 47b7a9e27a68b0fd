import type { MainScreen } from './MainScreen';
import type { Menu } from './menu/Menu';

declare module '../shell/routes/types' {
  interface Routes {
    MainScreen: NoParams;
    Menu: NoParams;
    ImageCropper: { photoUri: string; fullscreen?: boolean };
  }

  interface LiveScreens {
    MainScreen: Pick<MainScreen, 'closed' | 'state' | '_fetchMemberList' | '_closeControlPanel' | '_finishCrop'>;
    /** The home screen's drawer. */
    menu: Pick<Menu, 'setState'>;
  }
}
