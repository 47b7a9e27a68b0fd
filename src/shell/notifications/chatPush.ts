import { read } from '../../api';
import { sameId } from '../../lib/sameId';
import { wait } from '../../lib/wait';
import { haptics } from '../../platform/haptics';
import { system } from '../../platform/system';
import { showToast } from '../../ui/toast';
import { retryAccounts } from '../account/retryAccounts';
import { clientOf } from '../client';
import type { AppHandle } from '../contract';
import type { ChatPushData } from '../records';
import { langPack } from '../texts';
import { Vibrate } from '../Vibrate';
import { clearDelivered, forThisMember, mayPrompt, prompt, promptGone } from './prompt';
import type { ReceivedPush } from './readPush';

/**
 * A message in a class group: the open room fetches it; while another room is open a toast tells of it; elsewhere the
 * person is asked whether to go there, in the account that it was sent to.
 */
export function handleChatPush(app: AppHandle, push: ReceivedPush): void {
  const { asyncStorage } = app.state;
  const data: ChatPushData = push.data;
  if (showInRoom(app, data)) {
    promptGone(app);
    return clearDelivered(app);
  }

  const mine = sameId(asyncStorage.id, data.user_id);
  if (isInRoom(app)) tellOfOtherRoom(app, mine);
  else if (mine) offerRoom(app, push);
  else if (asyncStorage.id) app._handleChatRoomSwapAccount(String(data.user_id));
  app._setChatRoomAsyncStorage(data);
}

/** A class message that isn't announced counts all the same, until its room is opened. */
export function countChatPush(app: AppHandle, data: ChatPushData): void {
  if (!showInRoom(app, data)) app._setChatRoomAsyncStorage(data);
}

const isInRoom = ({ state }: AppHandle): boolean => state.currentScreen === 'GroupChatRoom';

/** The message's room, if it is open, whatever lies over it. */
function openRoomOf({ state }: AppHandle, { topic }: ChatPushData) {
  const room = state.references.GroupChatRoom;
  return room && !room.closed && sameId(read.id(room.state.rowData.topic), topic) ? room : undefined;
}

/** Has the message's room fetch it, if that is open. True when the member has it before them there. */
function showInRoom(app: AppHandle, data: ChatPushData): boolean {
  const room = openRoomOf(app, data);
  void room?._axiosDataSource('newMessage');
  return room !== undefined && isInRoom(app);
}

/** Has the chat badge counted again; a count that is under way stops. */
const countAgain = (app: AppHandle): void => app.merge({ getGroupChatBadge: false }, () => app._getGroupChatBadge());

function offerRoom(app: AppHandle, { title, body, data }: ReceivedPush): void {
  if (!mayPrompt(app)) return;
  const { goChatRoom, iGotIt } = langPack[app.state.language];
  const dismiss = () => {
    clearDelivered(app);
    countAgain(app);
  };
  const go = () => {
    void openRoom(app, data);
    dismiss();
  };
  const guarded = forThisMember(app, () => offerSwap(app, String(data['user_id'])));
  prompt(app, title, body, [
    { text: goChatRoom, onPress: guarded(go) },
    { text: iGotIt, onPress: dismiss },
  ]);
}

/** Opens the list of class groups, then, once the list is there, the group's room above it. An open room is returned to. */
async function openRoom(app: AppHandle, record: ChatPushData): Promise<void> {
  const room = openRoomOf(app, record);
  if (room) return app.state.navigator?.navigate('GroupChatRoom', room.params);
  const client = clientOf(app);
  app.state.navigator?.navigate('GroupChatMain', {});
  await wait(1000);
  if (!client.isCurrent()) return;
  const list = app.state.references.GroupChatMain;
  await list?._fetchConversationInfo(record, (completed) => list._goChatRoomForNotif(completed));
}

function tellOfOtherRoom(app: AppHandle, mine: boolean): void {
  if (system.os === 'ios') Vibrate.vibrate(Vibrate.Type.TWICE);
  else haptics.vibrate(500);
  const { youHaveOtherMessage1, youHaveOtherMessage2 } = langPack[app.state.language];
  showToast({
    kind: 'info',
    text: mine ? youHaveOtherMessage1 : youHaveOtherMessage2,
    duration: 2500,
    onShow: () => clearDelivered(app),
    ...(mine && { onHide: () => countAgain(app) }),
  });
}

/** Asks whether to switch to the member account that a chat message was sent to; an unknown account asks nothing. */
export function offerSwap(app: AppHandle, memberId: string): void {
  const { asyncMemberStorage, language } = app.state;
  const member = asyncMemberStorage.find(({ id }) => sameId(id, memberId));
  if (!member) return void retryAccounts(app).then((known) => known && offerSwap(app, memberId));

  const { message, swapAccountRequired3, swapAccountRequired4, yes, no } = langPack[language];
  const guarded = forThisMember(app, () =>
    sameId(app.state.asyncStorage.id, memberId) ? void showChats(app) : offerSwap(app, memberId),
  );
  prompt(app, message, swapAccountRequired3 + member.name + swapAccountRequired4, [
    { text: yes, onPress: guarded(() => app._globalSwapAccount(member.display_id, () => void showChats(app))) },
    { text: no, onPress: () => clearDelivered(app) },
  ]);
}

/** Returns to the home screen and opens the list of class groups from there. */
async function showChats(app: AppHandle): Promise<void> {
  const client = clientOf(app);
  clearDelivered(app);
  app.state.navigator?.navigate('MainScreen', app.state.navigator.params);
  await wait(1000);
  if (client.isCurrent()) app.state.navigator?.navigate('GroupChatMain', {});
}
