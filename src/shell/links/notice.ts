import { wait } from '../../lib/wait';
import { keyValueStore } from '../../platform/keyValueStore';
import type { AppHandle } from '../contract';
import { pinnedNotices } from '../noticeMarks';
import { clearDelivered, prompt, promptGone } from '../notifications/prompt';
import { isSignedIn } from '../records';
import type { Routes } from '../routes/types';
import type { Destination } from '../ScreenStack';
import { storedKeys } from '../storedKeys';
import { langPack } from '../texts';
import type { NoticeLink } from './forms';

/** Opens a notice for the member that it was sent to, after a switch to that member's account if need be. */
export function openNoticeLink(app: AppHandle, notice: NoticeLink | null): void {
  const { asyncStorage, asyncMemberStorage, language } = app.state;
  if (!notice || !isSignedIn(asyncStorage)) return promptGone(app);

  const { noticeId, memberId, title, body } = notice;
  const member = asyncMemberStorage.find(({ id }) => String(id) === memberId);
  if (!member) {
    promptGone(app);
    return app._getDeliveredNotification();
  }

  const texts = langPack[language];
  const open = () => {
    void showNotice(app, noticeId);
    clearDelivered(app);
  };
  if (memberId !== String(asyncStorage.id)) {
    const question = texts.swapAccountRequired1 + member.name + texts.swapAccountRequired2;
    return prompt(app, texts.message, question, [
      { text: texts.yes, onPress: () => app._globalSwapAccount(member.display_id, open) },
      { text: texts.no },
    ]);
  }
  if (!title || !body) {
    promptGone(app);
    return open();
  }
  const answer = (step: () => void) => () => {
    app._getBadge();
    step();
  };
  prompt(app, title, body, [
    { text: texts.openNotice, onPress: answer(open) },
    { text: texts.cancel, onPress: answer(() => clearDelivered(app)) },
  ]);
}

/** Lays the home screen, the notice list and the notice above each other, so that the way back leads through them. */
async function showNotice(app: AppHandle, noticeId: string): Promise<void> {
  const open = (...destination: Destination<Routes>) => app.state.navigator?.navigate(...destination);
  open('MainScreen');
  await wait(1000);
  open('NewNoticeList', { noticePutTop: await pinnedNotices() });
  await wait(1000);
  const safeguard = await keyValueStore.getItem(storedKeys.laEnabled).catch(() => null);
  const { lightTintColor, darkTintColor } = app.state;
  open('NewNoticeContent', {
    callBy: app,
    noticeId,
    lightTintColor,
    darkTintColor,
    displayCalendar: 'No',
    laEnabled: safeguard === 'true' ? 'YES' : 'NO',
  });
}
