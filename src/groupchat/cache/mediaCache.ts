// A group's media on the device: the files of the temporary folder whose names begin with its topic.
import { lastSegment } from '../../lib/lastSegment';
import { wait } from '../../lib/wait';
import { withoutQuery } from '../../lib/withoutQuery';
import { files, StalledTransfer, uriOf } from '../../platform/files';
import { system, type SystemName } from '../../platform/system';
import { downloadFile, safeFileName } from '../../viewers';
import { storedSources } from '../stored';

export interface DownloadRequest {
  topic: string;
  files: string[];
  /** A single document's own name. */
  name?: string | null;
}

function cachedName(topic: string, url: string, name: string | null | undefined, os: SystemName): string {
  const own = name ? name.replace(/\s/g, '_') : lastSegment(withoutQuery(url));
  const whole = `${topic}_${own.toLowerCase()}`;
  return safeFileName(os === 'ios' ? whole.replace('.mp4', '.mov') : whole);
}

const pause = 250;

/**
 * Brings the files into the cache, one by one. Returns a URI for each: the local one, or the remote one when that failed.
 * After one that has stalled, those that are still missing aren't tried.
 */
export async function fillCache(request: DownloadRequest, onPercent: (percent: number) => void): Promise<string[]> {
  const { temporary } = files.folders;
  const present = await files.list(temporary).catch(() => []);
  const sources = await storedSources.get();
  const uris: string[] = [];
  let isSilent = false;

  async function bring(url: string, onShare: (share: number) => void): Promise<string> {
    const name = cachedName(request.topic, url, request.name, system.os);
    const uri = uriOf(`${temporary}/${name}`);
    // Two photos of one message may share a name.
    if (uris.includes(uri)) return url;
    if (sources[name] === url && present.some((entry) => entry.name === name)) return uri;
    if (isSilent) return url;
    // Forgotten first: should the app end midway, the new file must not pass for the old one.
    await storedSources.change(({ [name]: _, ...others }) => others);
    await downloadFile(url, temporary, name, (done, total) => total > 0 && onShare(done / total));
    await storedSources.change((known) => ({ ...known, [name]: url }));
    return uri;
  }

  for (const [index, url] of request.files.entries()) {
    const report = (share: number) =>
      onPercent(Math.floor(((index + Math.min(share, 1)) * 100) / request.files.length));
    const uri = await bring(url, report).catch((error) => {
      isSilent ||= error instanceof StalledTransfer;
      return url;
    });
    uris.push(uri);
    report(1);
    await wait(pause);
  }
  return uris;
}

/** The local URIs of a group's cached files. Rejects when the folder can't be read. */
export async function listCache(topic: string): Promise<string[]> {
  const entries = await files.list(files.folders.temporary);
  return entries.filter(({ name }) => name.startsWith(`${topic}_`)).map(({ path }) => uriOf(path));
}

/** Rejects at the first file that can't be removed. */
export async function emptyCache(topic: string): Promise<void> {
  for (const uri of (await listCache(topic)).reverse()) await files.remove(uri);
  await storedSources.change((known) =>
    Object.fromEntries(Object.entries(known).filter(([name]) => !name.startsWith(`${topic}_`))),
  );
}
