import { compactMonth, isDay } from '../../src/lib/days';
import {
  type ApiResult,
  type Asked,
  type AskedBy,
  memberCall,
  Misunderstanding,
  page,
  refusal,
  success,
} from '../core/call';
import { attendanceStatuses, eventsOf, setStatus, settableStatuses, statusOf } from '../world/attendance';
import type { Member } from '../world/members';
import { store } from '../world/habits';
import { nameOf, yearWithId } from '../world/roll';
import { declareTemperature } from '../world/temperatures';

const attendance = '/api/app/school/attendance';
const notAllowed = 2;

function checked({ field }: Asked, name: string, isValid: (value: string) => boolean): string {
  if (!isValid(field(name))) throw new Misunderstanding(`${name} is "${field(name)}"`);
  return field(name);
}

const dayAsked = (asked: Asked) => checked(asked, 'date', (date) => date.length === 10 && isDay(date));
const monthAsked = (asked: Asked) => checked(asked, 'month', (month) => /^\d{4}(0[1-9]|1[0-2])$/.test(month));

const isPupil = ({ session }: AskedBy<Member>) => session.holder.account.kind === 'STUDENT';

const staffCall = (name: string, form: string, handle: (asked: Asked) => ApiResult) =>
  memberCall(`${attendance}/${name}`, form, (asked) => (isPupil(asked) ? refusal(notAllowed) : handle(asked)));

const registersAsked = ({ world, field }: Asked) =>
  world.registers.filter(({ yearId }) => yearId === yearWithId(world, field('year_id'))?.id);

const pupilsAsked = (asked: Asked, classField: string) =>
  registersAsked(asked).find(({ schoolClass }) => schoolClass.id === asked.field(classField))?.pupils ?? [];

const all = <Row>(rows: Row[]) => success({ total: rows.length, rows });

export const calls = [
  memberCall(`${attendance}/get_config`, 'accessToken lang checksum', ({ world }) =>
    success({ show_leave: world.showLeave, push_attend: 'Y' }),
  ),

  memberCall(`${attendance}/get_list_by_user`, 'accessToken month checksum', (asked) =>
    all(isPupil(asked) ? eventsOf(asked.world, asked.session.holder.account, monthAsked(asked)) : []),
  ),

  staffCall('get_class_list', 'accessToken year_id date lang checksum', (asked) => {
    const { world, lang } = asked;
    const date = dayAsked(asked);
    return all(
      registersAsked(asked).map(({ schoolClass: { id, grade, name, type }, pupils }) => {
        const found = pupils.map((pupil) => statusOf(world, pupil, date));
        const counts = attendanceStatuses.map((status) => [status, found.filter((one) => one === status).length]);
        return {
          class_id: id,
          class_name: `${grade.name[lang]} / ${name[lang]} (${type.name[lang]})`,
          total: pupils.length,
          ...(Object.fromEntries(counts) as object),
          complete: !found.includes('no_roll_call'),
        };
      }),
    );
  }),

  staffCall('get_student_list', 'accessToken year_id class date lang checksum', (asked) => {
    const date = dayAsked(asked);
    return all(
      pupilsAsked(asked, 'class').map((pupil) => ({
        user_id: pupil.id,
        name: nameOf(pupil)[asked.lang],
        phone: pupil.phone ?? '',
        status: statusOf(asked.world, pupil, date),
      })),
    );
  }),

  staffCall('update_student_status', 'accessToken year_id class_id user_id status date checksum', (asked) => {
    const pupil = pupilsAsked(asked, 'class_id').find(({ id }) => id === asked.field('user_id'));
    const status = settableStatuses.find((known) => known === asked.field('status'));
    if (!pupil) throw new Misunderstanding('the pupil is not in that class');
    if (!status) throw new Misunderstanding(`status is "${asked.field('status')}"`);
    const { world } = asked;
    const date = dayAsked(asked);
    if (world.habits.repetition === 'refused' && statusOf(world, pupil, date) === status) return refusal(notAllowed);
    store(world, () => setStatus(world, pupil, date, status));
    return success();
  }),

  memberCall(`${attendance}/get_temperature_list`, /^accessToken lang( month)? offset limit$/, (asked) => {
    const month = asked.fields.some(([name]) => name === 'month') ? monthAsked(asked) : '';
    const rows = asked.world.temperatures
      .filter(
        ({ member, date }) => member === asked.session.holder.account.login && compactMonth(date).startsWith(month),
      )
      .map(({ date, value, quickTest }) => ({
        start: date,
        date,
        user_temperature: value,
        covid_quick_test: quickTest,
      }));
    return success(page(rows, asked));
  }),

  memberCall(
    `${attendance}/update_temperature`,
    /^accessToken date temperature covid_quick_test( year_id)? checksum$/,
    (asked) => {
      // Only the declaration that follows a leave request names the year, and only that one may be empty.
      const followsLeave = asked.fields.some(([name]) => name === 'year_id');
      if (followsLeave) checked(asked, 'year_id', (id) => asked.world.years.some((year) => year.id === id));
      const declared = {
        member: asked.session.holder.account.login,
        date: dayAsked(asked),
        value: checked(asked, 'temperature', (text) => (text === '' ? followsLeave : /^\d*\.?\d*$/.test(text))),
        quickTest: checked(asked, 'covid_quick_test', (result) => result === 'NA'),
      };
      store(asked.world, () => declareTemperature(asked.world, declared));
      return success();
    },
  ),
];
