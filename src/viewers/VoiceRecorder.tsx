import { createRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { datetimeText } from '../lib/dates';
import { files } from '../platform/files';
import { rnLog } from '../platform/log';
import { voiceRecorder } from '../platform/voiceRecorder';
import { ScreenBase, type HeaderOptions, type ScreenContext, type ScreenNavigation } from '../shell';
import { grey, HeaderButton, showMessage, showQuestion, SoundPlayer, Text, type SoundPlayerHandle } from '../ui';
import { BackButton } from './components/headerButtons';
import { ClipList } from './recorder/ClipList';
import { Playback, RecordButton } from './recorder/controls';
import { handBack } from './recorder/handBack';
import { shareClip } from './recorder/shareClip';
import { langPack } from './recorder/texts';
import type { VoiceRecord } from './recorder/voiceRecords';
import { clockText, isRecordingMode, listsAll, loadClips, removeClip, storeClip } from './recorder/voiceRecords';

const initialState = {
  /** A recording runs, for `timer` seconds. */
  start: false,
  timer: 0,
  /** Of the selected clip; empty for none. */
  path: '',
  audioDuration: 0,
  audioProgress: 0,
  audioPaused: true,
  dataSource: [] as VoiceRecord[],
};

const selected = (path = '', audioDuration = 0) => ({ path, audioDuration, audioProgress: 0, audioPaused: true });

/** Records voice clips for one resource of a course; without one it lists all clips. */
export class VoiceRecorder extends ScreenBase<'VoiceRecorder', typeof initialState> {
  readonly screenName = 'VoiceRecorder';
  override state = initialState;

  private readonly player = createRef<SoundPlayerHandle>();
  private stopTimer?: () => void;

  static override headerOptions(navigation: ScreenNavigation<'VoiceRecorder'>, { app }: ScreenContext): HeaderOptions {
    const texts = langPack[app.state.language];
    const light = { backgroundColor: grey.white, tint: '#000' };
    const goBack = () => navigation.goBack();
    if (!isRecordingMode(navigation.params)) {
      const left = navigation.params.fullscreen === false && <BackButton color="#000" onPress={goBack} />;
      return { ...light, title: texts.history, left };
    }
    const done = () => app.state.references.VoiceRecorder?.done();
    return {
      ...light,
      title: texts.title,
      sideWidth: 76,
      left: <HeaderButton label={texts.cancel} color="#c74242" onPress={goBack} />,
      right: <HeaderButton label={texts.done} color="#2a49a1" onPress={done} />,
    };
  }

  override didMount(): void {
    void this.loadHistory();
  }

  override willUnmount(): void {
    if (this.state.start) void voiceRecorder.discard();
  }

  /** Selects the newest clip. When the history can't be changed or read, the screen keeps what it shows. */
  private async loadHistory(change?: Promise<void>): Promise<void> {
    try {
      await change;
      const dataSource = await loadClips(this.params);
      if (!dataSource) return;
      const [newest] = dataSource;
      this.setState({ dataSource, ...selected(newest?.path, newest?.durationInSec) }, () =>
        this.player.current?.seek(0),
      );
    } catch {}
  }

  private async startRecording(): Promise<void> {
    this.setState({ audioPaused: true, start: true });
    try {
      await voiceRecorder.start(`${files.folders.documents}/${Date.now()}_myvoice.mp4`);
    } catch (error) {
      return rnLog('recorderError', error);
    }
    rnLog('startRecording');
    this.setState({ timer: 0 });
    const interval = setInterval(() => this.setState(({ timer }) => ({ timer: timer + 1 })), 1000);
    this.stopTimer = this.keep(() => clearInterval(interval));
  }

  private async stopRecording(): Promise<void> {
    this.setState({ audioPaused: true, start: false });
    const recording = await voiceRecorder.stop().catch(() => null);
    this.stopTimer?.();
    if (!recording) return;
    rnLog('stopRecording', recording);
    const { path } = recording;
    const durationInSec = recording.duration / 1000;
    this.setState(selected(path, durationInSec));
    const { userId, courseId, resourceTitle, resourceId } = this.params;
    const about = { createTime: datetimeText(new Date()), userId, courseId, resourceTitle, resourceId };
    await this.loadHistory(storeClip({ ...about, path, duration: clockText(durationInSec), durationInSec }));
  }

  private readonly play = (path: string) => this.setState({ path, audioPaused: false });

  private readonly askToRemove = (path: string) => {
    const { message, doYouConfirmRemove, yes, no } = langPack[this.language];
    const remove = () => void this.loadHistory(removeClip(path));
    showQuestion({
      title: message,
      message: doYouConfirmRemove,
      buttons: [{ text: yes, onPress: remove }, { text: no }],
    });
  };

  private readonly share = (path: string) => void shareClip(this, path);

  done(): void {
    const { path, start } = this.state;
    const { message, pleaseSelectFile, iGotIt } = langPack[this.language];
    if (path === '' || start) showMessage(message, pleaseSelectFile, iGotIt);
    else handBack(this, path);
  }

  render() {
    const { start, timer, path, audioDuration, audioProgress, audioPaused, dataSource } = this.state;
    const recordingMode = isRecordingMode(this.params);
    const hasClips = dataSource.length > 0;
    return (
      <View style={styles.page}>
        {path !== '' && (
          <SoundPlayer
            ref={this.player}
            source={path}
            paused={audioPaused}
            onLoad={(duration) => duration >= 1 && this.setState({ audioDuration: Math.trunc(duration) })}
            onProgress={(position) => this.setState({ audioProgress: Math.trunc(position) })}
          />
        )}
        {(recordingMode || hasClips) && (
          <View style={{ flex: recordingMode ? 2 : 1 }}>
            {recordingMode && (
              <RecordButton
                recording={start}
                seconds={timer}
                onPress={() => void (start ? this.stopRecording() : this.startRecording())}
              />
            )}
            {path !== '' && !start && hasClips && (
              <Playback
                paused={audioPaused}
                duration={audioDuration}
                progress={audioProgress}
                ruled={recordingMode}
                onToggle={() => this.setState({ audioPaused: !audioPaused })}
                onDrag={(position) => this.setState({ audioPaused: true, audioProgress: position })}
                onRelease={(position) => {
                  this.player.current?.seek(position);
                  this.setState({ audioPaused: false });
                }}
              />
            )}
          </View>
        )}
        {hasClips && (
          <ClipList
            clips={dataSource}
            path={path}
            recordingMode={recordingMode}
            onPlay={this.play}
            onRemove={this.askToRemove}
            onShare={this.share}
          />
        )}
        {!hasClips && listsAll(this.params) && <Text style={styles.empty}>{langPack[this.language].noRecord}</Text>}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, justifyContent: 'center', backgroundColor: grey.white },
  empty: { margin: 20, fontSize: 15, color: '#000', textAlign: 'center' },
});
