import { type ApiResponse, type Id, isLost } from '../../api';
import { getTemperatureList, type TemperatureRecord, updateTemperature } from '../../attendance';
import { sameId } from '../../lib/sameId';
import { files, uriOf } from '../../platform/files';
import type { Client } from '../../shell';
import { downloadFile } from '../../viewers';
import { deleteRequest, getOwnRequests, sendRequest } from '../calls';
import { type FormRecord, isSick } from '../form';
import { fetchAllPages } from '../list';
import type { LeaveRequest } from '../records';
import { withTemperature } from '../remark';
import { describePhoto, type Draft, isStoredAs } from './rules';

export interface Outcome {
  /** The school has carried it out, even where it refused the temperature. "unknown" when the response was lost. */
  isDone: boolean | 'unknown';
  text: 'uploadSuccess' | 'uploadFail' | 'updateSuccess' | 'updateFail' | 'deleteSuccess' | 'deleteFail';
}

/** Sends a new or changed request and then, unless its day has one already, declares the temperature. */
export async function sendLeave(client: Client, draft: Draft): Promise<Outcome> {
  const { formData, originalFormData, temperature, originalTemperature } = draft;
  const verb = formData.approval_status === '' ? 'upload' : 'update';
  const form = isSick(formData)
    ? { ...formData, remark: withTemperature(formData.remark, temperature, client.language) }
    : formData;
  const isListed = (request: LeaveRequest) => isStoredAs(request, form, originalFormData.file);
  const isDone = await store(client, form, draft).then(
    (response) => outcomeOf(client, response, (requests) => requests.some(isListed)),
    () => false,
  );
  const isWhole = isDone === true && (originalTemperature !== '' || (await _applyTemperature(client, draft)));
  return { isDone, text: `${verb}${isWhole ? 'Success' : 'Fail'}` };
}

export async function cancelLeave(client: Client, id: Id): Promise<Outcome> {
  const response = await deleteRequest(client, id);
  const isDone = await outcomeOf(client, response, (requests) => !requests.some(({ _id }) => sameId(_id, id)));
  return { isDone, text: isDone === true ? 'deleteSuccess' : 'deleteFail' };
}

/** After a lost response the school's list may show that the request was carried out. */
async function outcomeOf(
  client: Client,
  response: ApiResponse<unknown>,
  isDoneIn: (requests: LeaveRequest[]) => boolean,
): Promise<boolean | 'unknown'> {
  if (!isLost(response)) return response.ok;
  const list = await fetchAllPages({ getPage: (offset) => getOwnRequests(client, offset), isStale: () => false });
  return (list.ok && isDoneIn(list.data.rows)) || 'unknown';
}

async function _applyTemperature(client: Client, { formData: { date }, temperature }: Draft): Promise<boolean> {
  const response = await updateTemperature(client, { date, temperature, yearId: client.member.year_id });
  if (!isLost(response)) return response.ok;
  const list = await getTemperatureList(client);
  const isDeclared = (record: TemperatureRecord) =>
    record.date === date && (record.user_temperature !== '' || temperature === '');
  return list.ok && list.data.rows.some(isDeclared);
}

/** Rejects when the stored photo can't be had. */
async function store(client: Client, form: FormRecord, { originalFormData, photoName }: Draft) {
  const { file } = form;
  if (file === '') return sendRequest(client, form, '');

  const photo = describePhoto(file, photoName);
  if (file !== originalFormData.file) return sendRequest(client, form, { ...photo, uri: file });

  // A change carries its photo again, and only a file on the phone can go into a form.
  const copy = await downloadFile(file, files.folders.temporary, `leave-document-${Date.now()}`);
  const response = await sendRequest(client, form, { ...photo, uri: uriOf(copy) });
  await files.remove(copy).catch(() => undefined);
  return response;
}
