import { type Asked, memberCall, Misunderstanding, page, success } from '../core/call';
import type { Account } from '../world/accounts';
import { portrait } from '../world/members';
import { allStaff, classNumber, classOf, nameOf } from '../world/roll';

const path = '/api/app/school/people_list';

const person = (account: Account, { origin, lang }: Asked) => ({
  name: nameOf(account)[lang],
  photo_url: portrait(origin, account),
});

export const calls = [
  memberCall(
    `${path}/get_student_list`,
    'accessToken offset class_id limit lang sort_config[studentName] checksum',
    (asked) => {
      const { world, lang, field } = asked;
      if (field('class_id') !== '' || field('sort_config[studentName]') !== 'asc') {
        throw new Misunderstanding('expected an empty class_id and the order "asc"');
      }
      return success(
        page(world.listedPupils, asked).rows.map((pupil) => ({
          ...person(pupil, asked),
          grade_name: classOf(world, pupil)?.grade.name[lang],
          class_name: classOf(world, pupil)?.name[lang],
          class_number: classNumber(world, pupil),
        })),
      );
    },
  ),

  memberCall(`${path}/get_staff_list`, 'accessToken offset limit lang checksum', (asked) =>
    success(page(allStaff(asked.world), asked).rows.map((account) => person(account, asked))),
  ),
];
