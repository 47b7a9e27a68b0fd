import { askToDrop } from '../shell';
import type { PageAccess } from './pageState';
import { askToSign } from './prompts';

const reminderDelay = 550;

/**
 * Goes back from a notice; unless it is forced, one that waits for a signature reminds the member first. A signature that
 * is on its way goes on.
 */
export function goBack(page: PageAccess, forced: boolean): void {
  reloadLists(page);
  const waits = ['unread', 'unsign'].includes(page.state.dataSource?.sign_result ?? '');
  const close = () => page.navigation.goBack();
  if (!forced && !waits && page.hasUnsent) return askToDrop(page.language, close);
  if (forced || !waits || page.isSending) return close();
  if (page.goBackAlertIsShown) return;
  page.goBackAlertIsShown = true;
  const stay = () => void (page.goBackAlertIsShown = false);
  page.after(reminderDelay, () => askToSign(page.language, close, stay));
}

/** Both lists show the notice's new state. */
function reloadLists({ app, navigation }: PageAccess): void {
  const reload = () => {
    app.state.references.NewNoticeList?._fetchData();
    void app.state.references.NewMessageList?._fetchData();
  };
  const { callBy } = navigation.params;
  // A list's flag is its refresh indicator. The root's is the busy overlay, which belongs to whoever holds it.
  if (callBy === app) reload();
  else callBy?.setState({ isRefreshing: false }, reload);
}
