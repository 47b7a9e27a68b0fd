import { type AskedBy, memberCall, Misunderstanding, refusal, success } from '../core/call';
import { photoName } from '../world/habits';
import { noticesOf, standingOf } from '../world/notices';
import type { Member } from '../world/members';
import { grantUpload, maxUploadSize, tooLarge } from '../world/storage';

const noSuchFile = 2;
const types = ['image/png', 'image/jpeg', 'video/mp4', 'video/quicktime'];

/** The answer that `mc_id` names, with the member's files under it. */
function fileAnswer({ field, world, session }: AskedBy<Member>) {
  const { account } = session.holder;
  for (const notice of noticesOf(world, account)) {
    const questions = notice.questions.filter(({ type }) => type === 'FILE');
    const answer = questions.flatMap(({ answers }) => answers).find(({ id }) => Number(id) === Number(field('mc_id')));
    if (answer) return { answer: answer.id, standing: standingOf(notice, account) };
  }
  throw new Misunderstanding(`mc_id is "${field('mc_id')}", which is no answer that takes files`);
}

export const calls = [
  memberCall(
    '/api/app/school/notice/getSignUrl',
    'accessToken meta[lastModified] meta[lastModifiedDate] meta[name] meta[size] meta[type] mc_id user_id',
    (asked) => {
      const { field, world, session, origin } = asked;
      const { answer, standing } = fileAnswer(asked);
      const [sentName, type, size] = [field('meta[name]'), field('meta[type]'), Number(field('meta[size]'))];
      const moment = new Date(Number(field('meta[lastModified]')));
      if (moment.toISOString() !== field('meta[lastModifiedDate]')) throw new Misunderstanding('its two dates differ');
      if (sentName === '' || sentName.includes('/')) throw new Misunderstanding(`meta[name] is "${sentName}"`);
      if (!types.includes(type)) throw new Misunderstanding(`meta[type] is "${type}"`);
      if (!(size > 0)) throw new Misunderstanding(`meta[size] is "${field('meta[size]')}"`);
      if (field('user_id') !== session.holder.account.id) throw new Misunderstanding('user_id is somebody else');
      if (size > maxUploadSize) return refusal(tooLarge);

      const name = photoName(world, sentName);
      return success(
        grantUpload(world, origin, { name, type, size }, ({ id, path }) => {
          standing.uploads.push({ id, answer, name, size, path, sentAt: world.now().getTime() });
          return success({ id, file: origin + path, name });
        }),
      );
    },
  ),

  memberCall('/api/app/school/notice/delete_file', 'accessToken mc_id id', (asked) => {
    const { standing, answer } = fileAnswer(asked);
    const place = standing.uploads.findIndex((file) => file.id === asked.field('id') && file.answer === answer);
    if (place < 0) return refusal(noSuchFile);
    standing.uploads.splice(place, 1);
    return success();
  }),
];
