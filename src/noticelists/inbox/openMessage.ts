import { sameId } from '../../lib/sameId';
import { keyValueStore } from '../../platform/keyValueStore';
import { type ScreenBase, storedKeys } from '../../shell';
import { showQuestion } from '../../ui';
import { langPackExt } from '../texts';
import type { InboxState } from './inboxState';
import type { InboxRow } from './rows';
import { langPack } from './texts';

type Inbox = ScreenBase<'NewMessageList', InboxState>;

/** Opens a message in the way of its kind, and calls `markRead` at the moment from which it counts as read. */
export function openMessage(inbox: Inbox, row: InboxRow, markRead: () => void): void {
  // A second tap would mark a message as read that nobody gets to see.
  if (!inbox.navigation.isOnTop) return;
  if (row.noticeId !== null) return void openNotice(inbox, row.noticeId, markRead);
  if (row.kind !== 'instantMessage') return offerRecord(inbox, row, markRead);
  markRead();
  inbox.setState({ messageTitle: row.title, messageBody: row.message });
}

async function openNotice(inbox: Inbox, noticeId: string, markRead: () => void): Promise<void> {
  const { isStale } = inbox.begin('notice');
  const safeguard = await keyValueStore.getItem(storedKeys.laEnabled).catch(() => null);
  if (isStale()) return;
  inbox.navigation.navigate('NewNoticeContent', {
    ...inbox.params,
    noticeId,
    title: '',
    publishDate: '',
    endDate: '',
    signResult: 'unread',
    laEnabled: safeguard === 'true' ? 'YES' : 'NO',
    callBy: inbox,
    onLoaded: (loaded) => sameId(loaded, noticeId) && markRead(),
  });
}

/** Shows a message about leave or attendance, with the way to the screen that holds the record. */
function offerRecord({ language, navigation }: Inbox, row: InboxRow, markRead: () => void): void {
  const isLeave = row.kind === 'leaveRequestMessage';
  const openRecord = () => {
    markRead();
    if (!isLeave) return navigation.navigate('AttendanceList', { displayCalendar: true, attendRequest: 'OFF' });
    navigation.navigate('AttendanceApplyLeave', {
      displayForm: false,
      submitMode: 'insert',
      attendRequest: 'ON',
      displayCalendar: true,
    });
  };
  showQuestion({
    title: row.title,
    message: row.message,
    buttons: [
      { text: langPackExt[language].alertButton.iGotIt, onPress: markRead },
      { text: langPack[language][isLeave ? 'goLeaveApplication' : 'goAttendance'], onPress: openRecord },
    ],
  });
}
