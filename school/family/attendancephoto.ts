import { memberCall, Misunderstanding, success } from '../core/call';
import { takeAttendancePhoto } from '../world/attendancePhotos';

export const calls = [
  memberCall('/api/app/user/upload_attend_img', 'accessToken checksum photo', ({ files, world, session }) => {
    const [photo] = files;
    if (photo?.type !== 'image/png') throw new Misunderstanding('the photo is no PNG file');
    takeAttendancePhoto(world, session.holder.account, photo.bytes);
    return success();
  }),
];
