import type { Id } from '../../api';
import { type ChatPayload, type MediaKind, type Message } from '../messages';
import { type RoomTexts, updateRemind } from '../texts/room';
import { isReminding, sendsComposer } from './recipients';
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

export const hasSomethingToSend = ({ actionMode, editedText, ...state }: RoomState): boolean =>
  actionMode === 'edit'
    ? editedText !== ''
    : state.content !== '' || state.tempUploadedFileUrl.length > 0 || state.tempVoiceFileUrl !== '';

/** The message field gives way to a voice message, but an edit always has it. */
export const hasField = ({ actionMode, isRecording, tempVoiceFileUrl }: RoomState): boolean =>
  actionMode === 'edit' || (!isRecording && tempVoiceFileUrl === '');

/** An edit goes to those whom its message went to. */
export const maySend = (state: RoomState): boolean =>
  !state.isSending && hasSomethingToSend(state) && (state.actionMode === 'edit' || state.userIds.length > 0);

function textOf(state: RoomState, texts: RoomTexts): string {
  if (state.actionMode === 'delete') return texts.deleteString;
  if (state.actionMode === 'edit') return state.editedText;
  return isReminding(state) ? texts.resendReminder : state.content;
}

/** Only new messages and replies take what waits in the composer. */
export function draftOf(state: RoomState, texts: RoomTexts): Draft {
  const { actionMode: status, selectedRowData, mediaMode, tempVoiceFileUrl, tempUploadedFileUrl } = state;
  const waiting = mediaMode === 'audio' ? [tempVoiceFileUrl].filter(Boolean) : tempUploadedFileUrl;
  const files = sendsComposer(state) ? waiting : [];
  return {
    status,
    text: textOf(state, texts),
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
