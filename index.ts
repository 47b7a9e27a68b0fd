import { launch } from './src/platform/launch';
import { start } from './src/platform/start';
import { App } from './src/shell/App';
import { keepBackgroundMessages } from './src/shell/notifications/googlePush';
import { preloadIcon } from './src/shell/startup/preloadIcon';

launch(() => {
  preloadIcon();
  keepBackgroundMessages();
  start('TamsaPlumoApp', () => App);
});
