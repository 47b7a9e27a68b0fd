import type { ApiResponse, PagedRows } from '../api';
import { familyRequest, read } from '../api';
import type { LanguageCode } from '../lib/languages';
import { checksum } from '../shell';
import { noticesOfStatus } from '../shell/badges/calls';
import type { NoticeSummary } from './notices';

/** Every notice that the member got; the list filters by itself. */
export const noticeList = (
  host: string,
  token: string,
  language: LanguageCode,
): Promise<ApiResponse<PagedRows<NoticeSummary>>> => noticesOfStatus(host, token, '', language);

export const noticeCategories = (
  host: string,
  token: string,
  language: LanguageCode,
): Promise<ApiResponse<{ title: string }[]>> =>
  familyRequest(
    `${host}/api/app/school/notice/get_category`,
    [['accessToken', token], checksum, ['lang', language]],
    read.unchecked,
  );
