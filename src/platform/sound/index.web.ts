import { displayUri } from '../browserFiles';
import { phone } from '../browserPhone';
import type { Sounds } from './types';

export type * from './types';

/** The browser's bundler gives a packaged sound as a path on the server, which callers take for a file. */
const urlOf = (source: string) => displayUri(source.replace(/^file:\/\/(?=\/assets\/)/, ''));

export const sounds: Sounds = {
  open(source, events) {
    const audio = new Audio(urlOf(String(source)));
    const listening = new AbortController();
    let wanted = false;
    const on = (name: keyof HTMLMediaElementEventMap, listener: () => void) =>
      audio.addEventListener(name, listener, { signal: listening.signal });
    on('loadedmetadata', () => events.onLoad(Number.isFinite(audio.duration) ? audio.duration : 0));
    on('timeupdate', () => events.onProgress(audio.currentTime));
    on('ended', () => events.onEnd());
    on('pause', () => wanted && !audio.ended && events.onInterrupted?.());
    on('error', () => events.onError(new Error(audio.error?.message || 'The sound could not be loaded.')));
    phone.sounds.push(audio);

    return {
      // A browser may refuse to play before the first tap; a bad source reports itself.
      play() {
        wanted = true;
        phone.playedSounds.push(String(source));
        if (audio.error) audio.load();
        audio.play().catch(() => undefined);
      },
      pause() {
        wanted = false;
        audio.pause();
      },
      seek(position) {
        audio.currentTime = position;
      },
      setVolume(volume) {
        audio.volume = volume;
      },
      release() {
        listening.abort();
        audio.removeAttribute('src');
        audio.load();
        phone.sounds = phone.sounds.filter((other) => other !== audio);
      },
    };
  },
};
