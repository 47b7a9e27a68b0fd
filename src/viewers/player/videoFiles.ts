import type { RegionCode } from '../../platform/settings';
import { safeFileName } from '../files/safeFileName';
import type { VideoPlayerParams } from '../params';
import type { ResourceItem } from './calls';

/** The script in which a region reads a Putonghua video. */
const scripts: Partial<Record<RegionCode, string>> = { cn: 'cn', my: 'cn', hk: 'zh', mo: 'zh' };

/** The urls of a platform item's videos that are spoken in one language. */
export function videoFiles(items: ResourceItem[], voLanguage: VideoPlayerParams['voLanguage'], region: RegionCode) {
  return items
    .filter(({ item_type }) => item_type === 'video')
    .flatMap(({ lang }) => lang)
    .filter(({ vo_lang }) => vo_lang === voLanguage?.toUpperCase())
    .filter(({ lang }) => voLanguage !== 'putonghua' || lang === scripts[region])
    .map(({ file }) => file);
}

/** The name of a video's downloaded copy: the same url always finds the same file. */
export function copyName(url: string): string {
  const name = url.replace('https://', '').replace('http://', '').replace(/[/.-]/g, '').toUpperCase();
  return safeFileName(`${name}.${url.slice(url.lastIndexOf('.') + 1)}`);
}
