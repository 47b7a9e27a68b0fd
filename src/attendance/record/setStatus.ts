import type { ApiResponse } from '../../api';
import { sameId } from '../../lib/sameId';
import type { Client } from '../../shell';
import { getStudentList, updateStudentStatus } from '../calls';
import type { AttendanceStatus } from '../statuses';
import type { Pupil } from './pupils';

/** Sets a pupil's status. The back end may refuse one that holds already, from a colleague or from an earlier try. */
export async function setStatus(
  client: Client,
  pupil: Pupil,
  status: AttendanceStatus,
  date: string,
): Promise<ApiResponse<unknown>> {
  const response = await updateStudentStatus(client, pupil, status, date);
  if (response.reason !== 'refused') return response;
  const present = await getStudentList(client, { classId: pupil.class_id, date });
  const holds = (row: { user_id: Pupil['user_id']; status: string }) =>
    sameId(row.user_id, pupil.user_id) && row.status === status;
  return present.ok && present.data.rows.some(holds) ? present : response;
}
