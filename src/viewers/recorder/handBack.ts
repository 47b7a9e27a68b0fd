import { wait } from '../../lib/wait';
import type { ScreenBase } from '../../shell';
import { showQuestion } from '../../ui';
import { langPack } from './texts';

/** The recorder has slid out by then. */
const leaving = 550;

/** Gives a clip to the screen that opened the recorder, if that is one of the two which take one. */
export function handBack(
  recorder: Pick<ScreenBase<'VoiceRecorder'>, 'root' | 'navigation' | 'language'>,
  path: string,
) {
  const { navigation, language, root } = recorder;
  const { opener } = navigation.params;
  const leaveThen = (step: () => void) => {
    if (!navigation.isOpen) return;
    navigation.goBack();
    void wait(leaving).then(step);
  };

  if (root.prevScreen === 'DunmoraNewProject') {
    const { message, doYouConfirmUpload, yes, no } = langPack[language];
    const upload = () => leaveThen(() => opener?._uploadVoice?.(path));
    showQuestion({
      title: message,
      message: doYouConfirmUpload,
      buttons: [{ text: yes, onPress: upload }, { text: no }],
    });
  } else if (root.prevScreen === 'StudentRecordList') {
    opener?.setState?.({ commentVoice: path, newCommentVoice: true }, () =>
      leaveThen(() => recorder.root.references.StudentRecordList?._startIconAnimation('voice')),
    );
  }
}
