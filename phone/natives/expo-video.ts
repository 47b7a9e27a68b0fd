import { expoModule, isIos, SharedObject } from '../support/native';

/** Every player that was made; `emit` sends its native events. */
export const videoPlayers: VideoPlayer[] = [];

class VideoPlayer extends SharedObject {
  source: unknown = null;
  playing = false;
  currentTime = 0;
  constructor() {
    super();
    videoPlayers.push(this);
  }
  replace(source: unknown) {
    this.source = source;
  }
  async replaceAsync(source: unknown) {
    this.source = source;
    this.currentTime = 0;
    if (!source && !isIos) this.emit('playToEnd');
  }
  play() {
    this.playing = true;
  }
  pause() {
    this.playing = false;
  }
}

expoModule('ExpoVideo', { VideoPlayer, VideoThumbnail: class extends SharedObject {} });
