import { type Asked, memberCall, Misunderstanding, page, success } from '../core/call';
import { nameOf, pupilsOf, studentId, yearWithId } from '../world/roll';

const info = '/api/app/school/info';
/** The older video screens ask for the same rows here. */
const user = '/api/app/user';

const yearAsked = ({ world, field }: Asked) => yearWithId(world, field('year_id'));

const years = ({ world, lang }: Asked) =>
  success(
    world.years.map(({ id, name, start, end, status }) => ({
      id,
      name: name[lang],
      start_date: start,
      end_date: end,
      status,
    })),
  );

const grades = (asked: Asked) =>
  success((yearAsked(asked)?.grades ?? []).map(({ id, name }) => ({ id, title: name[asked.lang] })));

const classes = (asked: Asked) =>
  success(
    (yearAsked(asked)?.classes ?? []).map(({ id, name, grade }) => ({
      id,
      // A number, where the grade's own row has a text: ids may come as either, and the app must compare their texts.
      grade_id: Number(grade.id),
      grade_name: grade.name[asked.lang],
      title: name[asked.lang],
    })),
  );

/** A class has no pupils in another year than its own. */
function pupils(asked: Asked) {
  const schoolClass = yearAsked(asked)?.classes.find(({ id }) => id === asked.field('class_id'));
  return schoolClass ? pupilsOf(asked.world, schoolClass) : [];
}

export const calls = [
  memberCall(`${info}/get_year`, ['accessToken lang checksum', 'accessToken checksum lang'], years),
  memberCall(`${user}/get_year`, 'accessToken lang', years),

  memberCall(
    `${info}/get_grade`,
    ['accessToken lang year_id checksum', 'accessToken year_id checksum lang', 'accessToken year_id lang checksum'],
    grades,
  ),
  memberCall(`${user}/get_grade`, 'accessToken year_id lang', grades),

  memberCall(
    `${info}/get_class`,
    ['accessToken lang year_id checksum', 'accessToken year_id checksum lang', 'accessToken checksum lang'],
    classes,
  ),
  memberCall(`${user}/get_class`, 'accessToken year_id lang', classes),

  memberCall(
    `${info}/get_student`,
    ['accessToken year_id class_id limit checksum lang', 'accessToken year_id class_id limit offset lang'],
    (asked) =>
      success(
        page(pupils(asked), asked).rows.map((pupil) => ({
          student_id: studentId(pupil),
          student_name: nameOf(pupil)[asked.lang],
          user_id: pupil.id,
        })),
      ),
  ),

  memberCall(
    `${info}/get_student_list`,
    'accessToken lang year_id class_id offset limit sort search checksum',
    (asked) => {
      if (asked.field('sort') !== 'name' || asked.field('search') !== '') {
        throw new Misunderstanding('expected sort "name" and an empty search');
      }
      const rows = pupils(asked).map((pupil) => ({ user_id: pupil.id, name: nameOf(pupil)[asked.lang] }));
      return success(page(rows, asked));
    },
  ),
];
