import { rnLog } from '../platform/log';
import { type Client, isStaff, type Operation } from '../shell';
import { showToast } from '../ui';
import { getInfoByUser } from './calls';
import type { NoticePageState, PageAccess } from './pageState';
import type { NoticeDetail } from './records';
import { isExempt, normalise } from './reply/normalise';
import { bannerPack, langPack } from './texts';

/** Fetches a notice and returns the page's state for it. Staff who need not answer can sign it at once. */
export async function loadNotice(client: Client, { noticeId, type }: PageAccess['opened']) {
  const preview = type === 'view';
  const response = await getInfoByUser(client, noticeId, preview ? 'view' : '');
  rnLog('getInfoByUser', { noticeId, result: response.result });
  const ended = { dataFetched: true, modifyMode: false, modifyBackup: [] } satisfies Partial<NoticePageState>;
  if (!response.ok) {
    const resultCode = Number.isInteger(response.result) ? Number(response.result) : null;
    return { ...ended, resultCode, dataSource: null, contentData: [] } satisfies Partial<NoticePageState>;
  }

  const staff = isStaff(client.member);
  const skipTitle = langPack[client.language].skipQuestion;
  const { notice, questions } = normalise(response.data, { preview, staff, skipTitle });
  return {
    ...ended,
    resultCode: response.result,
    dataSource: notice,
    contentData: questions,
    ...(isExempt(notice, staff) && { canSign: true }),
  };
}

/** Fetches the page's notice and shows it, with the reply that the school has. Null when it failed or came too late. */
export async function _fetchData(page: PageAccess, { client, isStale }: Operation): Promise<NoticeDetail | null> {
  if (isStale()) return null;
  const loaded = await loadNotice(client, page.opened);
  if (isStale()) return null;
  // Without a response the page keeps the notice that it has.
  if (loaded.resultCode !== null || !page.state.dataSource) page.change(loaded);
  if (loaded.dataSource) page.opened.onLoaded?.(page.opened.noticeId);
  return loaded.dataSource;
}

/** Brings a signed notice up to date, unless the member is editing the reply or begins to meanwhile. */
export async function reload(page: PageAccess): Promise<void> {
  const isIdle = () => page.state.dataSource?.sign_result === 'signed' && !page.state.modifyMode;
  if (!isIdle()) return;
  const { client, isStale } = page.begin('reload');
  const loaded = await loadNotice(client, page.opened);
  // Nobody asked for it, so without a connection the notice stays as it was.
  if (isStale() || !isIdle() || loaded.resultCode === null) return;
  page.change(loaded);
  const { dataSource: notice, contentData } = loaded;
  const waits = notice && ['unread', 'unsign'].includes(notice.sign_result) && contentData.length > 0;
  if (waits && isExempt(notice, isStaff(client.member))) {
    showToast({ kind: 'info', text: bannerPack[page.language].staffNoReply });
  }
}
