import { rnLog } from '../platform/log';
import type { RootState } from '../shell';
import { familyHost, isStaff } from '../shell';
import { showToast } from '../ui';
import { getInfoByUser } from './calls';
import type { NoticePageState, PageAccess } from './pageState';
import type { NoticeDetail } from './records';
import { isExempt, normalise } from './reply/normalise';
import { bannerPack, langPack } from './texts';

/** Asks for the page's notice, and gives what the page then shows. Staff who need not answer can sign it at once. */
async function askFor({ noticeId, type }: PageAccess['opened'], root: Readonly<RootState>) {
  const preview = type === 'view';
  const { asyncStorage, language } = root;
  const answer = await getInfoByUser(
    familyHost(root),
    asyncStorage.access_token,
    noticeId,
    preview ? 'view' : '',
    language,
  );
  rnLog('getInfoByUser', { noticeId, result: answer.result });
  const ended = { dataFetched: true, modifyMode: false, modifyBackup: [] } satisfies Partial<NoticePageState>;
  if (!answer.ok || !answer.data) {
    const resultCode = !answer.ok && Number.isInteger(answer.result) ? Number(answer.result) : null;
    return { ...ended, resultCode, dataSource: null, contentData: [] } satisfies Partial<NoticePageState>;
  }

  const staff = isStaff(asyncStorage);
  const skipTitle = langPack[language].skipQuestion;
  const { notice, questions } = normalise(answer.data, { preview, staff, skipTitle });
  return {
    ...ended,
    resultCode: answer.result,
    dataSource: notice,
    contentData: questions,
    ...(isExempt(notice, staff) && { canSign: true }),
  };
}

/** Fetches the page's notice and shows it, with the reply that the school has. Gives null when it can't be had. */
export async function fetchData(page: PageAccess): Promise<NoticeDetail | null> {
  const fetched = await askFor(page.opened, page.app.state);
  if (page.closed) return fetched.dataSource;
  await page.app.mergeAsync({ isRefreshing: false });
  await new Promise<void>((shown) => page.change(fetched, shown));
  return fetched.dataSource;
}

/** Brings a signed notice up to date, unless the member is changing the reply or begins to meanwhile. */
export async function reload(page: PageAccess): Promise<void> {
  const isIdle = () => page.state.dataSource?.sign_result === 'signed' && !page.state.modifyMode;
  if (!isIdle()) return;
  const fetched = await askFor(page.opened, page.app.state);
  if (page.closed || !isIdle()) return;
  page.change(fetched);
  const { dataSource: notice, contentData } = fetched;
  const { asyncStorage, language } = page.app.state;
  const waits = notice && ['unread', 'unsign'].includes(notice.sign_result) && contentData.length > 0;
  if (waits && isExempt(notice, isStaff(asyncStorage))) {
    showToast({ kind: 'info', text: bannerPack[language].staffNoReply });
  }
}
