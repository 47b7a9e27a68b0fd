import { files } from '../../platform/files';
import { forSystem, shareFile, type Viewer } from '../shareResource';

export const shareClip = (viewer: Viewer, path: string): Promise<void> =>
  shareFile(viewer, async () => {
    const copy = `${files.folders.temporary}/voice_${Date.now()}_forSharing.mp3`;
    await files.copy(path, copy);
    return forSystem(copy);
  });
