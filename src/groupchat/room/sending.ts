import { Keyboard } from 'react-native';
import type { ApiResponse, Id } from '../../api';
import { fillIn } from '../../lib/languages';
import { lastSegment } from '../../lib/lastSegment';
import { sameId } from '../../lib/sameId';
import { type Client, sendOnce, type SendOutcome, tellFailure, tellUnknownOutcome } from '../../shell';
import { showQuestion, showToast } from '../../ui';
import { deleteFiles, sendMessage } from '../calls';
import { isMediaKind, type Message } from '../messages';
import { isOwn } from './audience';
import { newestShown } from './badgesOnLeaving';
import { type Draft, draftOf, maySend, type Outgoing, outgoing, readlogOf } from './draft';
import { fetchKnown, hasArrived, type KnownRecords } from './hasArrived';
import { loadAnew, loadMessages } from './loading';
import { _playSound } from './playSound';
import { composerEmptied, sendBegun } from './recipients';
import { _nonOfficeHourMsg } from './serviceHours';
import { type Change, nothingChosen, type Room } from './state';
import { latestRoom } from './unsent';
import { _compressVideo, _fileUpload } from './uploading';

/** The send button. Staff confirm how many get a new message, or an answer to their own: that goes to the staff alone. */
export function pressSend(room: Room): void {
  if (!maySend(room.state)) return;
  const { texts, audience } = room;
  const { edit, answered } = room.state;
  const begun = sendBegun(room.state);
  const send = () => {
    Keyboard.dismiss();
    if (!edit) room.update(begun);
    void _publishMessage(room);
  };
  room.hideWheel();
  room.update({ isSending: true, isTyping: false });
  if (!audience.isStaff || edit || (answered && !isOwn(answered, audience))) return send();
  showQuestion({
    title: texts.message,
    message: fillIn(texts.sendAsk, { number: room.state.userIds.length }),
    buttons: [
      { text: texts.send, onPress: send },
      { text: texts.cancel, style: 'cancel', onPress: () => room.update({ isSending: false }) },
    ],
  });
}

/** Tells the group that the member has entered, and read what was loaded. */
export async function sendReadlog(room: Room, readAt: Date): Promise<void> {
  const isFirst = room.state.rawDataSourceSize === 0;
  await sendMessage(room.begin().client, room.topic, readlogOf(room.audience.memberId, readAt.getTime()));
  // A parent can write as soon as the room has found a record.
  if (isFirst && !room.closed) await loadMessages(room, 'newMessage');
}

/** Sends the draft, or what the room holds now. It goes on when the room closes, in the name of the member who began it. */
export async function _publishMessage(room: Room, draft = draftOf(room.state)): Promise<void> {
  const { client } = room.begin();
  room.update({ isSending: true });
  const outcome = await send(room, client, draft);
  const now = latestRoom(room);
  now.update({ isSending: false, uploadPercentage: 0, ...(outcome === 'done' && leftBy(draft, now)) });
  if (outcome !== 'done') return tellNotSent(now, client, outcome);

  const { kind, quote } = draft;
  if (!client.isCurrent()) return;
  _playSound('messageOut');
  showToast({ kind: 'success', text: successText(now, client, kind) });
  if (now.closed) return;
  if (kind === 'deletion' && quote) return _deleteMessage(now, quote.id);
  await loadAnew(now);
}

/** What a room holds once the draft has gone out. */
function leftBy({ kind }: Draft, { state, audience }: Room): Change {
  if (kind === 'message') return composerEmptied(state, audience);
  return kind === 'edit' ? { edit: null } : nothingChosen;
}

function tellNotSent(room: Room, client: Client, outcome: SendOutcome): void {
  const { sentFailure } = room.texts;
  if (outcome === 'unknown') {
    tellUnknownOutcome(client);
    if (!room.closed) void loadMessages(room, 'newMessage');
  } else if (client.isCurrent() && !room.closed && room.app.state.appState !== 'background') {
    showToast({ kind: 'error', text: sentFailure });
  } else tellFailure(client, sentFailure);
}

/** Nothing of the message itself has gone out. */
const notSent: ApiResponse<never> = { ok: false, reason: 'offline' };

function send(room: Room, client: Client, draft: Draft): Promise<SendOutcome> {
  const { topic, texts } = room;
  const { isLoaded, folded } = room.state;
  let known: KnownRecords | undefined = isLoaded ? folded.authors : undefined;
  let message: Outgoing;

  async function attempt(): Promise<ApiResponse<unknown>> {
    // An earlier message may say the same: only with those at hand can anybody tell whether this one has arrived.
    known ??= await fetchKnown(client, topic);
    const mediaPaths = known && (await storeFiles(room, client, draft));
    if (!mediaPaths) return notSent;
    // First: who is interrupted in between still has the message, and can delete it again.
    if (draft.kind === 'deletion' && draft.quote) await _deleteFile(client, topic, draft.quote);
    message = outgoing(draft, mediaPaths, texts);
    return sendMessage(client, topic, message);
  }
  return sendOnce(client, draft.name, attempt, async (present) => known && hasArrived(present, topic, message, known));
}

/** The urls of the draft's files in the storage; null when one could not be stored. */
async function storeFiles(room: Room, client: Client, draft: Draft): Promise<string[] | null> {
  const [first] = draft.files;
  if (first === undefined) return [];
  const files = draft.mediaMode === 'video' ? [await _compressVideo(room, first)] : draft.files;
  return _fileUpload(room, client, { ...draft, files });
}

async function _deleteFile(client: Client, topic: string, { extra: { payload } }: Message): Promise<void> {
  if (isMediaKind(payload.mediaMode)) await deleteFiles(client, topic, payload.mediaPaths.map(lastSegment));
}

function _deleteMessage(room: Room, id: Id): void {
  const { folded } = room.state;
  const dataSource = folded.dataSource.filter((message) => !sameId(message.id, id));
  room.update({ folded: { ...folded, dataSource }, ...newestShown(dataSource) });
}

function successText({ texts, language }: Room, { member }: Client, kind: Draft['kind']): string {
  if (kind === 'deletion') return texts.deleteSuccess;
  if (kind === 'edit') return texts.editSuccess;
  return texts.sentSuccess + (_nonOfficeHourMsg(member, new Date(), language) ?? '');
}
