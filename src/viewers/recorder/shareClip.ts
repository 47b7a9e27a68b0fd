import { files } from '../../platform/files';
import { rnLog } from '../../platform/log';
import { shareSheet } from '../../platform/shareSheet';
import { forSystem } from '../shareResource';

export async function shareClip(path: string): Promise<void> {
  const copy = `${files.folders.temporary}/voice_${Date.now()}_forSharing.mp3`;
  try {
    await files.copy(path, copy);
    rnLog('ShareRes', await shareSheet.open({ files: [forSystem(copy)] }));
  } catch (error) {
    rnLog(String(error));
  }
}
