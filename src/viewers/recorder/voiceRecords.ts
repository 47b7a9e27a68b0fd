import { read } from '../../api';
import { twoDigits } from '../../lib/dates';
import { serialQueue } from '../../lib/serialQueue';
import { files } from '../../platform/files';
import { keyValueStore } from '../../platform/keyValueStore';
import type { VoiceRecorderParams } from '../params';

/** One array for all users, courses and resources, the oldest clip first. */
const key = 'tamsaplumoVoiceRecords';

const voiceRecord = read.record({
  createTime: read.text,
  userId: read.id,
  courseId: read.id,
  resourceTitle: read.text,
  resourceId: read.id,
  path: read.required(read.text),
  duration: read.text,
  durationInSec: read.number,
});
export type VoiceRecord = read.Read<typeof voiceRecord>;

type Subject = Pick<VoiceRecorderParams, 'courseId' | 'resourceId' | 'userId'>;

export const isRecordingMode = ({ courseId, resourceId }: Subject): boolean => courseId !== '' && resourceId !== '';

export const listsAll = ({ courseId, resourceId }: Subject): boolean => courseId === '' && resourceId === '';

/** 75.5 seconds are "00:01:15". */
export const clockText = (seconds: number): string =>
  [seconds / 3600, (seconds / 60) % 60, seconds % 60].map((part) => twoDigits(Math.trunc(part))).join(':');

/** Null until the first clip. Rejects for a damaged text, so that nobody takes it for an empty list and overwrites it. */
async function readStored(): Promise<unknown[] | null> {
  const text = await keyValueStore.getItem(key);
  if (text === null) return null;
  const stored: unknown = JSON.parse(text);
  if (!Array.isArray(stored)) throw new Error('The recording history is no list.');
  return stored as unknown[];
}

/** The clips that the screen shows, the newest first. */
export async function loadClips(subject: Subject): Promise<VoiceRecord[] | null> {
  const stored = await readStored();
  if (!stored) return null;
  const ids = ['courseId', 'resourceId', 'userId'] as const;
  const isOwn = (clip: VoiceRecord) => ids.every((id) => String(clip[id]) === String(subject[id]));
  return read
    .list(voiceRecord)(stored)
    .filter((clip) => (isRecordingMode(subject) ? isOwn(clip) : listsAll(subject)))
    .sort((one, other) => Number(one.createTime < other.createTime) - Number(one.createTime > other.createTime));
}

const inTurn = serialQueue();

export const storeClip = (clip: VoiceRecord): Promise<void> =>
  inTurn(async () => keyValueStore.setItem(key, JSON.stringify([...((await readStored()) ?? []), clip])));

export const removeClip = (path: string): Promise<void> =>
  inTurn(async () => {
    const stored = await readStored();
    if (!stored) return;
    const kept = stored.filter((clip) => !read.isRecord(clip) || clip['path'] !== path);
    await keyValueStore.setItem(key, JSON.stringify(kept));
    await files.remove(path).catch(() => undefined);
  });
