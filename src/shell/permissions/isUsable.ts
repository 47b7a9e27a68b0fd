import type { PickedAssets, PickerSource } from '../operations';

type PickedAsset = NonNullable<PickedAssets['assets']>[number];

const photos = ['jpg', 'jpeg', 'png', 'JPG', 'JPEG', 'PNG'];
const videos = ['mp4', 'mov', '3gp', 'MP4', 'MOV', '3GP'];

const isUri = (text: string | null | undefined): text is string => (text ?? '').split('/').length > 2;

/** Whether a picker on Android returned a file of the right kind, or one that the phone itself vouches for. */
export function isUsable(source: PickerSource, asset: PickedAsset | undefined): boolean {
  // The video library may put the uri into the name, which then decides.
  const uri = [source === 'videoAlbum' ? asset?.fileName : null, asset?.uri].find(isUri);
  if (uri === undefined) return false;
  const extensions = source.startsWith('photo') ? photos : videos;
  return extensions.includes(uri.slice(uri.lastIndexOf('.') + 1)) || uri.startsWith('content://');
}
