import type { ApiResponse, PagedRows } from '../../api';
import { familyRequest, read } from '../../api';
import type { LanguageCode } from '../../lib/languages';
import type { AppType } from '../../platform/settings';
import { checksum } from '../backEnds';

/** What the counts read of a notice. */
export interface NoticeSummary {
  notice_id: string | number;
  publish_date: string;
}

/** What the counts read of a message in the member's inbox. */
export interface InboxMessage {
  send_time: string;
  user: { data: { type: string; msg_id: string | number; notice_id: string | number } };
}

/** A class group in which the member may chat; the roles are "Y" or "N". */
export interface ChatConversation {
  topic: string;
  type: string;
  is_admin: string;
  is_grade_master: string;
  is_class_master: string;
  is_class_teacher: string;
}

/** A record of a class group: a message, or what someone did to one. */
export interface ChatMessage {
  id: string | number;
  msg: string;
  create_time?: string;
  title?: string;
  /** `payload` is JSON. */
  extra?: { user_id: string | number; payload: string };
}

/** The member's notices, as many as there are; with a status those alone which stand so. */
export const noticesOfStatus = <Row extends NoticeSummary>(
  host: string,
  token: string,
  status: 'unread' | 'unsign' | '',
  language: LanguageCode,
): Promise<ApiResponse<PagedRows<Row>>> =>
  familyRequest(
    `${host}/api/app/school/notice/get_list_by_user`,
    [
      ['accessToken', token],
      ['cat', ''],
      ['status', status],
      ['month', ''],
      ['date', ''],
      ['search', ''],
      ['offset', 0],
      ['limit', 1000],
      checksum,
      ['lang', language],
    ],
    read.unchecked,
  );

export const inbox = (host: string, token: string): Promise<ApiResponse<PagedRows<InboxMessage>>> =>
  familyRequest(
    `${host}/api/app/device/get_list`,
    [['accessToken', token], ['offset', 0], ['limit', 100], checksum],
    read.unchecked,
  );

const chatTimeout = 30_000;

export const conversations = (
  host: string,
  token: string,
  language: LanguageCode,
): Promise<ApiResponse<ChatConversation[]>> =>
  familyRequest(
    `${host}/api/app/school/instant_message/get_list`,
    [['accessToken', token], ['lang', language], checksum],
    read.unchecked,
    { timeout: chatTimeout },
  );

const messagesPerPage = 500;

/** One page of a group's records, the newest first; pages count from 0. */
export const chatMessages = (
  host: string,
  token: string,
  topic: string,
  language: LanguageCode,
  page: number,
): Promise<ApiResponse<ChatMessage[]>> =>
  familyRequest(
    `${host}/api/app/school/instant_message/get_msg`,
    [
      ['accessToken', token],
      ['topic', topic],
      ['lang', language],
      ['offset', page * messagesPerPage],
      ['limit', messagesPerPage],
      checksum,
    ],
    read.unchecked,
    { timeout: chatTimeout },
  );

const badgePaths: Record<AppType, string> = {
  TAMSA_APP: 'zurerazirad',
  FENROW_APP: 'fenrow',
  OD_APP: 'odapp',
  KV_APP: 'kvapp',
  WB_APP: 'wbapp',
};

export const resetBadge = (
  host: string,
  { language, deviceId, appType }: { language: LanguageCode; deviceId: string; appType: AppType },
): Promise<ApiResponse<unknown>> =>
  familyRequest(
    `${host}/api/app/badge/${badgePaths[appType]}/reset`,
    [['lang', language], ['device_id', deviceId], ['app_type', appType], checksum],
    read.unchecked,
  );
