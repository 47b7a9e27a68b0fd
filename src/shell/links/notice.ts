import { newestOnly } from '../../lib/newestOnly';
import { sameId } from '../../lib/sameId';
import { wait } from '../../lib/wait';
import { keyValueStore } from '../../platform/keyValueStore';
import { retryAccounts } from '../account/retryAccounts';
import { clientOf } from '../client';
import type { AppHandle } from '../contract';
import { stack } from '../navigation';
import { pinnedNotices } from '../noticeMarks';
import { clearDelivered } from '../notifications/handled';
import {
  askNext,
  followUp,
  type FollowUp,
  forThisMember,
  prompt,
  swapAndShow,
  tell,
  whenNoneAsks,
} from '../notifications/prompt';
import { isSignedIn } from '../records';
import { refreshScreens } from '../refresh';
import type { Routes } from '../routes/types';
import { storedKeys } from '../storedKeys';
import { langPack } from '../texts';
import { unlessUnsent } from '../unsent';
import type { NoticeLink } from './forms';
import { whenSignedIn } from './whenReady';

/** Nobody here was meant; perhaps the next notification is for somebody who is. */
function drop(app: AppHandle): void {
  askNext(app);
  app._getDeliveredNotification();
}

/** Without the person's accounts nobody can tell whose notice it is: then its own words are shown. */
async function openOnceKnown(app: AppHandle, notice: NoticeLink): Promise<void> {
  const accounts = await retryAccounts(app);
  if (accounts === 'look again') openNoticeLink(app, notice);
  else if (accounts === 'unknown' && (notice.title || notice.body)) tell(app, notice);
  else drop(app);
}

/** Opens a notice for the member that it was sent to, after a switch to that member's account if need be. */
export function openNoticeLink(app: AppHandle, notice: NoticeLink | null): void {
  const { asyncStorage, asyncMemberStorage, language } = app.state;
  if (!notice) return;
  if (!isSignedIn(asyncStorage)) {
    askNext(app);
    return void whenSignedIn(app).then(() => whenNoneAsks(app, () => openNoticeLink(app, notice)));
  }

  const { noticeId, memberId, title, body } = notice;
  const texts = langPack[language];
  const guarded = forThisMember(app, () => openNoticeLink(app, notice));
  const open = () => {
    // A reminder of it closes nothing: what was answered stays.
    if (isOnTop(noticeId)) return clearDelivered(app);
    return unlessUnsent(app, () => {
      clearDelivered(app);
      return showNotice(app, noticeId);
    });
  };
  const withRefresh = (step: FollowUp) => () => {
    const ended = step();
    refreshScreens();
    return ended;
  };
  // The list of accounts is empty when it couldn't be fetched: the signed-in member's own notices do without it.
  if (!sameId(memberId, asyncStorage.id)) {
    const member = asyncMemberStorage.find(({ id }) => sameId(id, memberId));
    if (!member) return void openOnceKnown(app, notice);
    const question = texts.swapAccountRequired1 + member.name + texts.swapAccountRequired2;
    const swap = () => swapAndShow(app, member, open, () => whenNoneAsks(app, () => openNoticeLink(app, notice)));
    return prompt(app, texts.message, question, [
      { text: texts.yes, onPress: guarded(swap) },
      { text: texts.no, onPress: () => clearDelivered(app) },
    ]);
  }
  if (!title || !body) return followUp(app, isOnTop(noticeId) ? withRefresh(open) : open);
  prompt(app, title, body, [
    { text: texts.openNotice, onPress: withRefresh(guarded(open)) },
    { text: texts.cancel, onPress: withRefresh(() => clearDelivered(app)) },
  ]);
}

/** The screen on top is the notice's own page. A preview is another. */
function isOnTop(noticeId: string): boolean {
  const top = stack.entries.at(-1);
  if (top?.name !== 'NewNoticeContent') return false;
  const opened = top.params as Routes['NewNoticeContent'];
  return opened.type !== 'view' && sameId(opened.noticeId, noticeId);
}

const openings = newestOnly();

/**
 * Stacks the home screen, the notice list and the notice, so that Back leads through them. It stops when another member
 * signs in meanwhile, or another notice is opened this way.
 */
async function showNotice(app: AppHandle, noticeId: string): Promise<void> {
  const client = clientOf(app);
  const isNewest = openings.begin();
  const isStale = () => !isNewest() || !client.isCurrent();

  app.state.navigator?.navigate('MainScreen');
  await wait(1000);
  const noticePutTop = await pinnedNotices();
  if (isStale()) return;
  app.state.navigator?.navigate('NewNoticeList', { noticePutTop });
  await wait(1000);
  const safeguard = await keyValueStore.getItem(storedKeys.laEnabled).catch(() => null);
  if (isStale()) return;
  const { navigator, lightTintColor, darkTintColor } = app.state;
  navigator?.navigate('NewNoticeContent', {
    callBy: app,
    noticeId,
    lightTintColor,
    darkTintColor,
    displayCalendar: 'No',
    laEnabled: safeguard === 'true' ? 'YES' : 'NO',
  });
}
