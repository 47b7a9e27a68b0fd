import { read } from '../api';
import type { FormFile } from '../platform/formFile';
import { checksum, type Client } from '../shell';

export const uploadAttendImg = (client: Client, photo: FormFile) =>
  client.upload(
    '/api/app/user/upload_attend_img',
    [['accessToken', client.token], checksum, ['photo', photo]],
    read.anything,
    { accept: [1, 1400] },
  );
