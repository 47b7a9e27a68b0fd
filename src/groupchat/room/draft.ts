import type { Id } from '../../api';
import { type ChatPayload, type MediaKind, type Message } from '../messages';
import { type RoomTexts, updateRemind } from '../texts/room';
import { isReminding } from './recipients';
import type { RoomState } from './state';

/** What a send takes from the room when it starts. Whatever happens there afterwards doesn't change it. */
export interface Draft {
  status: RoomState['actionMode'];
  text: string;
  target: ChatPayload['target'];
  quote: Message | null;
  mediaMode: RoomState['mediaMode'];
  /** Local files, in their order. */
  files: string[];
}

export function draftOf(state: RoomState, texts: RoomTexts): Draft {
  const { actionMode: status, selectedRowData, mediaMode, tempVoiceFileUrl, tempUploadedFileUrl } = state;
  const waiting = mediaMode === 'audio' ? [tempVoiceFileUrl].filter(Boolean) : tempUploadedFileUrl;
  const files = isReminding(state) ? [] : waiting;
  return {
    status,
    text: status === 'delete' ? texts.deleteString : state.content,
    target: status === 'edit' || status === 'delete' ? selectedRowData?.extra.payload.target : state.userIds,
    quote: status && selectedRowData,
    mediaMode: files.length > 0 ? mediaMode : '',
    files,
  };
}

/** What stands for a media message without a text of its own. */
export const kindText = (kind: MediaKind, texts: RoomTexts): string => texts[`${kind}Message`];

export interface Outgoing {
  msg: string;
  payload: ChatPayload;
}

export function outgoing({ status, text, target, quote, mediaMode }: Draft, mediaPaths: string[], texts: RoomTexts) {
  const msg = mediaMode ? `${text || kindText(mediaMode, texts)}\n${updateRemind}` : text;
  return {
    msg,
    payload: { target, message: quote, mediaMode, mediaPaths, mediaName: null, status },
  } satisfies Outgoing;
}

export const readlogOf = (memberId: Id, now: number): Outgoing => ({
  msg: String(now),
  payload: { target: [memberId], message: null, mediaMode: '', mediaPaths: [], mediaName: null, status: 'readlog' },
});
