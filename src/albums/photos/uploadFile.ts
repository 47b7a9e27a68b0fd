import { lastSegment } from '../../lib/lastSegment';

const imageExtensions = ['jpeg', 'png', 'gif', 'bmp'];

/** Under which title, name and type a local file goes up. */
export function describeUpload(uri: string): { baseName: string; name: string; type: string } {
  const fileName = lastSegment(uri);
  const [baseName = '', ending = 'jpg'] = fileName.split('.').slice(-2);
  const extension = ending.toLowerCase();
  const subtype = extension === 'jpg' ? 'jpeg' : extension;
  const type = `${imageExtensions.includes(subtype) ? 'image' : 'video'}/${subtype}`;
  return { baseName, name: `${baseName}.${extension}`, type };
}
