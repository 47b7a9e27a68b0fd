import type { Id } from '../api';
import * as read from '../api/read';
import { sameId } from '../lib/sameId';
import { updateRemind } from './texts/room';

const mediaKinds = ['photo', 'video', 'audio', 'document'] as const;
export type MediaKind = (typeof mediaKinds)[number];

export const isMediaKind = (mode: string): mode is MediaKind => mediaKinds.includes(mode as MediaKind);

/** What goes with a message's text. Fields that the app doesn't know stay, and travel with a quote. */
export interface ChatPayload {
  /** Whom it is for; missing or an empty text means everybody. */
  target?: Id[] | string;
  /** The message that a reply, an edit or a deletion is about. */
  message: Message | null;
  mediaMode: string;
  mediaPaths: string[];
  mediaName: string | null;
  /** Null for a new message, else "reply", "edit", "delete" or "readlog". */
  status: string | null;
}

/** A stored record with its payload parsed. */
export interface Message {
  id: Id;
  msg: string;
  create_time: string;
  title: string;
  nature?: 'original' | 'edited';
  extra: { user_id: Id; user_name: string; payload: ChatPayload };
}

/** An odd `target` makes the record unreadable: read as "everybody", it could show a private message to all. */
function target(value: unknown): ChatPayload['target'] {
  if (value === undefined || typeof value === 'string') return value;
  return read.requiredList(read.required(read.id))(value);
}

const messageFields = { id: read.required(read.id), msg: read.text, create_time: read.text, title: read.text };

const payloadFields = {
  mediaMode: read.text,
  mediaPaths: read.list(read.required(read.text)),
  mediaName: read.nullable(read.required(read.text)),
  status: read.nullable(read.required(read.text)),
};

/** A quote shows neither its recipients nor a quote of its own. */
const quotePayload = read.recordOrEmpty({ ...payloadFields, target: (): Id[] => [], message: () => null });

/** An edit or a deletion needs no more of its quote than the id. */
const quote = read.record({
  ...messageFields,
  extra: read.recordOrEmpty({ user_id: read.id, user_name: read.text, payload: quotePayload }),
});

const storedPayload = read.record({ target, message: read.nullable(quote), ...payloadFields });

/** Reads the records of `get_msg`: null for one that can't be read. One without payload is for `defaultTarget`. */
export function messageReader(defaultTarget: Id[]): (record: unknown) => Message | null {
  const payload = (text: unknown): ChatPayload => {
    const found = storedPayload(text ? JSON.parse(String(text)) : { target: defaultTarget });
    return found.status === 'reply' && !found.message ? { ...found, status: null } : found;
  };
  const extra = read.record({ user_id: read.required(read.id), user_name: read.text, payload });
  const message = read.record({ ...messageFields, extra });
  return (record) => {
    try {
      return message(record);
    } catch {
      return null;
    }
  };
}

/** The copy that a reply, an edit or a deletion carries. The two empty `token` lists belong to the format. */
export function asQuote(message: Message): Message {
  const payload = { ...message.extra.payload, message: null, token: [] };
  const quoted = { ...message, token: [], extra: { ...message.extra, payload } };
  return quoted;
}

export const includesId = (ids: readonly Id[], id: Id | null): boolean => ids.some((other) => sameId(other, id));

/** Those whom a message names; none when it is for everybody. */
export function recipientsOf({ extra }: Message): Id[] {
  return Array.isArray(extra.payload.target) ? extra.payload.target : [];
}

/** A back end may keep line ends in its own way. */
export const shownText = (msg: string): string =>
  msg.replaceAll('\r\n', '\n').replace(`\n${updateRemind}`, '').replace(updateRemind, '');

export const senderName = ({ title }: Message): string => title.split('\n')[0] ?? '';

export const dayOf = ({ create_time }: Message): string => create_time.slice(0, 10);

/** "07:05" */
export const clockOf = ({ create_time }: Message): string => create_time.slice(11, 16);

/** The time of a group without messages. */
export const noTime = '0000-00-00 00:00:00';

export interface Media {
  kind: MediaKind;
  urls: [string, ...string[]];
  /** A document's own name. */
  name: string | null;
}

/** What a message has attached. Only web urls count: a sender must not point a viewer at this phone's own files. */
export function mediaOf({ mediaMode, mediaPaths, mediaName }: ChatPayload): Media | undefined {
  const [first, ...others] = mediaPaths.filter((url) => /^https?:\/\//i.test(url));
  return first && isMediaKind(mediaMode) ? { kind: mediaMode, urls: [first, ...others], name: mediaName } : undefined;
}
