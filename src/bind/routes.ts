import type { BindWizardParams } from './shape';

declare module '../shell/routes/types' {
  interface Routes {
    BindNavigator: BindWizardParams;
  }
}
