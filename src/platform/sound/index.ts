import { appLifeCycle } from '../appState';
import { audioLibrary, changeAudioMode } from './audioMode';
import type { Sounds } from './types';

export type * from './types';

export const sounds: Sounds = {
  open(source, events) {
    // Else iOS would end the audio session at each pause, and with it a recording or a video.
    const player = audioLibrary().createAudioPlayer(source, { updateInterval: 250, keepAudioSessionActive: true });
    let loaded = false;
    let ended = false;
    let failed = false;
    let released = false;
    let wanted = false;
    let playing = false;
    let earlySeek: number | undefined;

    const fail = (error: unknown) => {
      if (!released) events.onError(error instanceof Error ? error : new Error(String(error)));
    };
    const pause = () => {
      wanted = false;
      player.pause();
    };
    const seek = (position: number) => {
      ended = false;
      if (!loaded) earlySeek = position;
      // Without a tolerance iOS goes to wherever is cheapest.
      else player.seekTo(position, 0, 0).then(() => released || events.onProgress(position), fail);
    };

    const subscription = player.addListener('playbackStatusUpdate', (status) => {
      if (status.error) {
        failed = true;
        return fail(status.error);
      }
      if (status.isLoaded && !loaded) {
        loaded = true;
        if (earlySeek !== undefined) seek(earlySeek);
        events.onLoad(status.duration);
      }
      const hasStopped = playing && status.timeControlStatus === 'paused';
      playing = status.playing;
      if (status.didJustFinish) {
        ended = true;
        // Android would play on by itself after the next seek.
        pause();
        events.onProgress(status.duration);
        events.onEnd();
      } else if (status.playing) {
        if (wanted) events.onProgress(status.currentTime);
        // Back in front, the library resumes whatever it once paused itself, as for headphones that were pulled out.
        else player.pause();
      } else if (hasStopped && wanted && appLifeCycle.current() === 'active') {
        events.onInterrupted?.();
      }
    });

    return {
      play({ inBackground }) {
        wanted = true;
        // A player that has failed, as without a connection, stays silent until it gets its source again.
        if (failed) player.replace(source);
        failed = false;
        if (ended) seek(0);
        changeAudioMode({ shouldPlayInBackground: inBackground })
          .then(() => wanted && player.play())
          .catch(fail);
      },
      pause,
      seek,
      setVolume(volume) {
        player.volume = volume;
      },
      release() {
        released = true;
        pause();
        subscription.remove();
        // The first only takes it off the library's list.
        player.remove();
        player.release();
      },
    };
  },
};
