/**
 * The name under which a remote file is handed to other apps: the first two parts of its last segment, without the
 * query. Nothing when the segment has no full stop.
 */
export function shareCopyName(address: string): string | undefined {
  const [name, extension] = address.slice(address.lastIndexOf('/') + 1).split('.');
  return extension === undefined ? undefined : `${name}.${extension.replace(/\?.*$/s, '')}`;
}

/** The address with everything encoded that no address may hold; what is encoded already stays as it is. */
export const encodedAddress = (address: string): string => encodeURI(address).replace(/%25(?=[0-9a-f]{2})/gi, '%');
