import { updateTemperature } from '../../attendance';
import { files, uriOf } from '../../platform/files';
import type { Client } from '../../shell';
import { downloadFile } from '../../viewers';
import { sendRequest } from '../calls';
import { isSick } from '../form';
import { withTemperature } from '../remark';
import { describePhoto, type Draft } from './rules';

export interface Outcome {
  /** The school has the request, even where its temperature was refused. */
  isStored: boolean;
  text: 'uploadSuccess' | 'uploadFail' | 'updateSuccess' | 'updateFail';
}

/** Sends a new or changed request and then, unless its day has one already, declares the temperature. */
export async function sendLeave(client: Client, draft: Draft): Promise<Outcome> {
  const verb = draft.formData.approval_status === '' ? 'upload' : 'update';
  const isStored = await store(client, draft).catch(() => false);
  const isWhole = isStored && (draft.originalTemperature !== '' || (await _applyTemperature(client, draft)));
  return { isStored, text: `${verb}${isWhole ? 'Success' : 'Fail'}` };
}

async function _applyTemperature(client: Client, { formData: { date }, temperature }: Draft): Promise<boolean> {
  return (await updateTemperature(client, { date, temperature, yearId: client.member.year_id })).ok;
}

/** Rejects when the stored photo can't be had. */
async function store(client: Client, { formData, originalFormData, temperature, photoName }: Draft): Promise<boolean> {
  const { file, remark } = formData;
  const form = isSick(formData)
    ? { ...formData, remark: withTemperature(remark, temperature, client.language) }
    : formData;
  if (file === '') return (await sendRequest(client, form, '')).ok;

  const photo = describePhoto(file, photoName);
  if (file !== originalFormData.file) return (await sendRequest(client, form, { ...photo, uri: file })).ok;

  // A change carries its photo again, and only a file on the phone can go into a form.
  const copy = await downloadFile(file, files.folders.temporary, `leave-document-${Date.now()}`);
  const response = await sendRequest(client, form, { ...photo, uri: uriOf(copy) });
  await files.remove(copy).catch(() => undefined);
  return response.ok;
}
