import type { HeaderOptions } from '../../shell';
import { SaveButton } from '../components/headerButtons';
import { MediaHandler } from '../MediaHandler';

/** The save button takes the first video, whichever one plays. */
export function playerHeader(videos: string[], canSave: boolean): HeaderOptions {
  const save = () => {
    const media = new MediaHandler();
    media.setUrl(videos[0] ?? '');
    void media.action();
  };
  return { title: 'Media Player', right: canSave && <SaveButton onPress={save} /> };
}
