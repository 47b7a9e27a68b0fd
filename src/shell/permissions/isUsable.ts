import type { PickedAssets, PickerSource } from '../operations';

type PickedAsset = NonNullable<PickedAssets['assets']>[number];

const photos = ['jpg', 'jpeg', 'png', 'JPG', 'JPEG', 'PNG'];
const videos = ['mp4', 'mov', '3gp', 'MP4', 'MOV', '3GP'];

const isAddress = (text: string | null | undefined): text is string => (text ?? '').split('/').length > 2;

/** Whether a picker on Android returned a file of the right kind, or one that the phone itself vouches for. */
export function isUsable(source: PickerSource, asset: PickedAsset | undefined): boolean {
  // The video library may put the address into the name, which then decides.
  const address = [source === 'videoAlbum' ? asset?.fileName : null, asset?.uri].find(isAddress);
  if (address === undefined) return false;
  const extensions = source.startsWith('photo') ? photos : videos;
  return extensions.includes(address.slice(address.lastIndexOf('.') + 1)) || address.startsWith('content://');
}
