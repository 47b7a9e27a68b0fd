import type { ApiResponse, Field, SignedUploadGrant, UploadFileMeta } from '../api';
import { familyRequest, metaFields, read } from '../api';
import type { LanguageCode } from '../lib/languages';
import { checksum } from '../shell';
import type { AnswerFile, SentNotice } from './records';

/** A notice with its questions and the member's reply. The first time it is asked for it becomes a read one. */
export const getInfoByUser = (
  host: string,
  token: string,
  noticeId: string | number,
  type: 'view' | '',
  language: LanguageCode,
): Promise<ApiResponse<SentNotice>> =>
  familyRequest(
    `${host}/api/app/school/notice/get_info_by_user`,
    [['accessToken', token], ['notice_id', noticeId], ['type', type], checksum, ['lang', language]],
    read.unchecked,
  );

/** Signs a notice: at one place those with a questionnaire, at another those that are only read. */
export const signNotice = (
  host: string,
  hasQuestions: boolean,
  form: readonly Field[],
): Promise<ApiResponse<unknown>> =>
  familyRequest(
    `${host}/api/app/school/notice/${hasQuestions ? 'set_reply_and_vote' : 'set_read_log'}`,
    form,
    read.unchecked,
  );

/** Asks for the leave to upload a file that answers a question. */
export const getSignUrl = (
  host: string,
  token: string,
  meta: UploadFileMeta,
  answerId: string | number,
  memberId: string | undefined,
): Promise<ApiResponse<SignedUploadGrant>> =>
  familyRequest(
    `${host}/api/app/school/notice/getSignUrl`,
    [['accessToken', token], ...metaFields(meta), ['mc_id', answerId], ['user_id', memberId]],
    read.unchecked,
  );

export const deleteFile = (
  host: string,
  token: string,
  answerId: string | number,
  { id }: AnswerFile,
): Promise<ApiResponse<unknown>> =>
  familyRequest(
    `${host}/api/app/school/notice/delete_file`,
    [
      ['accessToken', token],
      ['mc_id', answerId],
      ['id', id],
    ],
    read.unchecked,
  );
