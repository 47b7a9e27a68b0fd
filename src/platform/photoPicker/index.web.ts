import { keepFile } from '../browserFiles';
import { phone } from '../browserPhone';
import { playedSystem } from '../browserSetup';
import { notPermitted } from './notPermitted';
import type { MediaKind, PhotoPicker, PickedFile, PickerResult } from './types';

export { isNotPermitted } from './notPermitted';
export type * from './types';

interface PickRequest {
  kind: MediaKind;
  limit?: number;
  /** Phones' browsers open their camera for it; others ask for a file, as they do for the library. */
  capture?: 'user' | 'environment';
}

const choose = ({ kind, limit = 1, capture }: PickRequest): Promise<File[]> =>
  new Promise((resolve) => {
    const input = document.createElement('input');
    input.type = 'file';
    input.accept = kind === 'photo' ? 'image/*' : 'video/*';
    input.multiple = limit > 1;
    if (capture) input.setAttribute('capture', capture);
    input.onchange = () => resolve([...(input.files ?? [])].slice(0, limit));
    input.oncancel = () => resolve([]);
    input.click();
  });

let picked = 0;

/** Puts the file where the browser's phone keeps its files, named as phones name what was picked. */
async function keep(file: File, kind: MediaKind): Promise<PickedFile> {
  const uri = keepFile(`/cache/picked/${++picked}.${file.name.split('.').at(-1)}`, file);
  if (kind === 'video') return { uri, fileName: file.name, width: 0, height: 0 };
  const { width, height } = await createImageBitmap(file);
  return { uri, fileName: file.name, width, height };
}

async function pick(request: PickRequest): Promise<PickerResult> {
  const files = await choose(request);
  if (files.length === 0) return { didCancel: true };
  try {
    return { assets: await Promise.all(files.map((file) => keep(file, request.kind))) };
  } catch (error) {
    return { error: String(error) };
  }
}

export const photoPicker: PhotoPicker = {
  async camera({ kind, facing }) {
    // Android's permission was asked for before; an iPhone asks when its camera opens.
    if (playedSystem === 'ios' && (phone.permissions.CAMERA ?? 'granted') !== 'granted') {
      return { error: notPermitted };
    }
    return pick({ kind, capture: facing === 'front' ? 'user' : 'environment' });
  },
  library: pick,
};
