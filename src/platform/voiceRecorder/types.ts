export interface Recording {
  path: string;
  /** In milliseconds. */
  duration: number;
}

/** Records speech, in one channel at a low rate. Calls run one after the other, so `stop` needn't wait for `start`. */
export interface VoiceRecorder {
  /**
   * Starts on a file with the ending ".mp4", which exists after `stop`; a recording that still runs is discarded.
   * Rejects without the microphone's permission, for which iOS asks by itself and Android doesn't.
   */
  start(path: string): Promise<void>;
  /** Rejects when nothing is being recorded, or nothing usable was. */
  stop(): Promise<Recording>;
  /** Ends the recording, if one runs, and leaves no file. */
  discard(): Promise<void>;
}
