import type { HeaderOptions } from '../../shell';
import { SaveButton } from '../components/headerButtons';
import { MediaHandler } from '../MediaHandler';

/** The videos that are being saved: another tap meanwhile would put a second copy into the gallery. */
const saving = new Set<string>();

async function save(url: string): Promise<void> {
  if (saving.has(url)) return;
  saving.add(url);
  const media = new MediaHandler();
  media.setUrl(url);
  await media.action();
  saving.delete(url);
}

/** The save button takes the first video, whichever one plays. */
export function playerHeader(videos: string[], canSave: boolean): HeaderOptions {
  return { title: 'Media Player', right: canSave && <SaveButton onPress={() => void save(videos[0] ?? '')} /> };
}
