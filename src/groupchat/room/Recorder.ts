import { files } from '../../platform/files';
import { voiceRecorder } from '../../platform/voiceRecorder';
import { showMessage } from '../../ui';
import type { Room } from './state';
import { latestRoom } from './unsent';

/** Of a voice message, in seconds. */
export const timeLimit = 30;

/** Records a room's voice message. */
export class Recorder {
  private _stopTimer = (): void => undefined;
  /** The file is being written. */
  private stopping = false;

  constructor(private readonly room: Room) {}

  /** The microphone button. */
  toggle(): void {
    if (this.room.state.isRecording) void this.stop();
    else this.room.app._checkMultiplePermissions('voiceRecorder', () => void this.start());
  }

  /** The room closes. */
  end(): void {
    if (this.room.state.isRecording) void this.stop();
  }

  private async start(): Promise<void> {
    const { room } = this;
    if (room.closed || room.state.isRecording || room.state.mediaMode) return;
    room.update({ mediaMode: 'audio', isRecording: true, timer: 0 });
    try {
      await voiceRecorder.start(`${files.folders.temporary}/${Date.now()}_myvoice.mp4`);
      if (!this.stopping) this._startTimer();
    } catch (error) {
      room.update({ mediaMode: '', isRecording: false });
      // iOS is asked for the microphone only now.
      const { message, noPermission, iGotIt } = room.texts;
      if (!room.closed && String(error).includes('not permitted')) showMessage(message, noPermission, iGotIt);
    }
  }

  private _startTimer(): void {
    this._stopTimer = this.room.after(1000, () => {
      const timer = this.room.state.timer + 1;
      this.room.update({ timer });
      if (timer < timeLimit) this._startTimer();
      else void this.stop();
    });
  }

  private async stop(): Promise<void> {
    if (this.stopping) return;
    this.stopping = true;
    this._stopTimer();
    const recording = await voiceRecorder.stop().catch(() => null);
    this.stopping = false;
    const tempVoiceFileUrl = recording?.path ?? '';
    // The room may have closed, and have opened again.
    const room = latestRoom(this.room);
    const isWanted = room.state.mediaMode === 'audio';
    this.room.update({ isRecording: false });
    room.update({ tempVoiceFileUrl, mediaMode: tempVoiceFileUrl ? 'audio' : '' });
    if (!isWanted) room.update({ tempVoiceFileUrl: '', mediaMode: '' });
  }
}
