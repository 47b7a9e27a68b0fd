import { Keyboard } from 'react-native';
import { type Id, isLost } from '../../api';
import { lastSegment } from '../../lib/lastSegment';
import { sameId } from '../../lib/sameId';
import { type Client, tellUnknownOutcome } from '../../shell';
import { showQuestion, showToast } from '../../ui';
import { deleteFiles, sendMessage } from '../calls';
import { isMediaKind, type Message } from '../messages';
import { newestShown } from './badgesOnLeaving';
import { type Draft, draftOf, maySend, outgoing, readlogOf } from './draft';
import { hasArrived } from './hasArrived';
import { loadAnew, loadMessages } from './loading';
import { _playSound } from './playSound';
import { messageReleased, messageSent } from './recipients';
import { _nonOfficeHourMsg } from './serviceHours';
import type { Room } from './state';
import { keepComposer } from './unsent';
import { _compressVideo, _fileUpload } from './uploading';

/** The send button. Staff confirm how many get a new message. */
export function pressSend(room: Room): void {
  if (!maySend(room.state)) return;
  const { texts, audience } = room;
  const send = () => {
    Keyboard.dismiss();
    void _publishMessage(room);
  };
  room.hideWheel();
  room.update({ isSending: true, isTyping: false });
  if (!audience.isStaff || room.state.actionMode) return send();
  showQuestion({
    title: texts.message,
    message: texts.sendAsk.replace('{$number}', String(room.state.userIds.length)),
    buttons: [
      { text: texts.send, onPress: send },
      { text: texts.cancel, style: 'cancel', onPress: () => room.update({ isSending: false }) },
    ],
  });
}

/** Tells the group that the member has entered, and read what was loaded. Its outcome is of no concern to the room. */
export function sendReadlog(room: Room, readAt: Date): void {
  void sendMessage(room.begin().client, room.topic, readlogOf(room.audience.memberId, readAt.getTime()));
}

/** Sends what the room holds now. It goes on when the room closes, in the name of the member who began it. */
export async function _publishMessage(room: Room): Promise<void> {
  const { client } = room.begin();
  const { texts } = room;
  const draft = draftOf(room.state, texts);
  const showOutcome = keepComposer(room);
  room.update({ isSending: true });

  const outcome = await send(room, client, draft);
  const isSent = outcome === 'sent';
  room.update({ isSending: false, uploadPercentage: 0 });
  if (isSent && draft.files.length > 0) room.update({ mediaMode: '', tempUploadedFileUrl: [], tempVoiceFileUrl: '' });
  if (isSent) room.update({ ...messageSent(room.state, room.audience), unsure: null });
  // Else the next send would be this deletion again.
  else if (draft.status === 'delete') room.update(messageReleased(room.state, room.audience));
  showOutcome();
  if (!client.isCurrent()) return;

  if (outcome === 'unknown') return tellUnknownOutcome(client);
  // A failed upload shows only in that its files still wait, which nobody sees once the room has closed.
  if (outcome === 'failed' || (!isSent && room.closed)) return showToast({ kind: 'error', text: texts.sentFailure });
  if (!isSent) return;
  _playSound('messageOut');
  showToast({ kind: 'success', text: successText(room, client, draft) });
  if (room.closed) return refreshReopened(room);
  if (draft.status === 'delete' && draft.quote) return _deleteMessage(room, draft.quote.id);
  await loadAnew(room);
}

/** A message whose response was lost is looked for in the room, also before the same is sent once more. */
async function send(room: Room, client: Client, draft: Draft): Promise<'sent' | 'failed' | 'unknown' | 'not uploaded'> {
  const { topic, texts } = room;
  const { unsure, isLoaded, folded } = room.state;
  if (unsure?.draft === JSON.stringify(draft)) {
    const hasCome = await hasArrived(client, topic, unsure);
    if (hasCome !== false) return hasCome ? 'sent' : 'unknown';
  }

  if (draft.status === 'delete' && draft.quote) await _deleteFile(client, topic, draft.quote);
  const mediaPaths = await storeFiles(room, client, draft);
  if (!mediaPaths) return 'not uploaded';
  const message = outgoing(draft, mediaPaths, texts);
  const response = await sendMessage(client, topic, message);
  if (!isLost(response)) return response.ok ? 'sent' : 'failed';

  // An earlier message may say the same: only a room that was loaded can tell them apart.
  if (!isLoaded) return 'unknown';
  // A video has been compressed meanwhile: a second try begins with that file.
  const sent = { ...message, known: folded.authors, draft: JSON.stringify(draftOf(room.state, texts)) };
  room.update({ unsure: sent });
  return (await hasArrived(client, topic, sent)) ? 'sent' : 'unknown';
}

/** The member may have come back while a slow send was under way, and would miss the message there. */
async function refreshReopened({ app, topic }: Room): Promise<void> {
  const reopened = app.state.references.GroupChatRoom;
  if (reopened?.topic === topic && !reopened.closed) await loadMessages(reopened, 'newMessage');
}

/** The urls of the draft's files in the storage; null when one could not be stored. */
async function storeFiles(room: Room, client: Client, draft: Draft): Promise<string[] | null> {
  const [first] = draft.files;
  if (first === undefined) return [];
  const files = draft.mediaMode === 'video' ? [await _compressVideo(room, first)] : draft.files;
  return _fileUpload(room, client, { ...draft, files });
}

/** The message is deleted whatever becomes of its files. */
async function _deleteFile(client: Client, topic: string, { extra: { payload } }: Message): Promise<void> {
  if (isMediaKind(payload.mediaMode)) await deleteFiles(client, topic, payload.mediaPaths.map(lastSegment));
}

function _deleteMessage(room: Room, id: Id): void {
  const { folded } = room.state;
  const dataSource = folded.dataSource.filter((message) => !sameId(message.id, id));
  room.update({ folded: { ...folded, dataSource }, ...newestShown(dataSource) });
}

function successText({ texts, language }: Room, { member }: Client, { status }: Draft): string {
  if (status === 'delete') return texts.deleteSuccess;
  if (status === 'edit') return texts.editSuccess;
  return texts.sentSuccess + (_nonOfficeHourMsg(member, new Date(), language) ?? '');
}
