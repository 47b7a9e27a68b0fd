import { expoModule } from '../support/native';

expoModule('ExpoSplashScreen', { hide() {} });
