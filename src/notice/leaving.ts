import { wait } from '../lib/wait';
import type { PageAccess } from './pageState';
import { askToSign } from './prompts';
import type { NoticeOpenParams } from './records';

const beforeReminder = 550;

/** Goes back from a notice; unless it is forced, one that waits for a signature reminds the member first. */
export function leave(page: PageAccess, { callBy }: Partial<NoticeOpenParams>, forced: boolean): void {
  const { language, references } = page.app.state;
  callBy?.setState({ isRefreshing: false }, () => {
    // Both lists show how the notice stands now.
    references.NewNoticeList?._fetchData();
    references.NewMessageList?._fetchData();
  });

  const waits = ['unread', 'unsign'].includes(page.state.dataSource?.sign_result ?? '');
  if (forced || !waits) return page.navigation.goBack();
  if (page.goBackAlertIsShown) return;
  page.goBackAlertIsShown = true;
  const stay = () => void (page.goBackAlertIsShown = false);
  const goAway = () => {
    page.navigation.goBack();
    stay();
  };
  void wait(beforeReminder).then(() => !page.closed && askToSign(language, goAway, stay));
}
