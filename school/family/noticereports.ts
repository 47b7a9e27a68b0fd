import { randomBytes } from 'node:crypto';
import { compactMonth } from '../../src/lib/days';
import { type ApiResult, type Asked, memberCall, Misunderstanding, page, refusal, success } from '../core/call';
import { choosersOf, countsOf, groupsOf, recipientsOf, statusOf } from '../world/noticeReports';
import { noLastDay } from '../world/habits';
import { type Notice, noticesOf, standingOf } from '../world/notices';
import { categories } from '../world/notices/categories';
import { questionRecord, yesNo } from '../world/notices/records';
import type { Account } from '../world/accounts';
import { classOf, nameOf } from '../world/roll';

const notFound = 2;
const staffOnly = 21;

const staffCall = (name: string, form: string, handle: (asked: Asked, viewer: Account) => ApiResult) =>
  memberCall(`/api/app/school/notice/${name}`, form, (asked) => {
    const { account } = asked.session.holder;
    return account.kind === 'STUDENT' ? refusal(staffOnly) : handle(asked, account);
  });

const noticeCall = (name: string, form: string, handle: (notice: Notice, asked: Asked) => ApiResult) =>
  staffCall(name, form, (asked) => {
    const notice = asked.world.notices.find(({ id }) => id === asked.field('notice_id'));
    return notice ? handle(notice, asked) : refusal(notFound);
  });

export const calls = [
  staffCall(
    'get_school_notice_list',
    'accessToken cat status month date search offset limit checksum',
    (asked, viewer) => {
      const { world, field, lang } = asked;
      const filter = ['cat', 'status', 'date', 'search'].find((name) => field(name) !== '');
      if (filter !== undefined) throw new Misunderstanding(`${filter} is not empty: the app filters by itself`);
      if (!/^\d{6}$/.test(field('month'))) throw new Misunderstanding(`month is "${field('month')}"`);
      const rows = noticesOf(world, viewer)
        .filter(({ published }) => compactMonth(published) === field('month'))
        .map(({ id, title, published, ends = noLastDay(world), category = 'general', questions }) => ({
          notice_id: id,
          title: title[lang],
          publish_date: published,
          end_date: ends,
          cat_id: Object.keys(categories).indexOf(category) + 1,
          cat_name: categories[category][lang],
          vote_status: yesNo(questions.length),
          is_new: 'N',
        }));
      return success(page(rows, asked));
    },
  ),

  noticeCall('get_group_list', 'accessToken notice_id offset limit lang checksum', (notice, asked) => {
    const rows = groupsOf(asked.world, notice).map(({ kind, schoolClass, persons }) => ({
      class_id: schoolClass?.id ?? null,
      class_name: schoolClass?.name[asked.lang] ?? null,
      user_type: kind,
      ...countsOf(notice, persons),
    }));
    return success(page(rows, asked));
  }),

  noticeCall(
    'get_readlog_list',
    'accessToken notice_id user_type class_id offset limit lang checksum',
    (notice, asked) => {
      const { world, field, lang } = asked;
      const group = groupsOf(world, notice).find(
        ({ kind, schoolClass }) => kind === field('user_type') && (schoolClass?.id ?? '') === field('class_id'),
      );
      if (!group) return refusal(notFound);
      const rows = group.persons.map((person) => ({
        user_id: person.id,
        user_name: nameOf(person)[lang],
        status: statusOf(notice, person),
      }));
      return success(page(rows, asked));
    },
  ),

  noticeCall(
    'get_response_by_user',
    'accessToken notice_id user_id checksum lang',
    (notice, { world, field, lang, origin }) => {
      const person = recipientsOf(world, notice).find(({ id }) => id === field('user_id'));
      if (!person) return refusal(notFound);
      const item = notice.questions
        .map((question) => questionRecord(world, notice, question, standingOf(notice, person), lang, origin))
        .map((question) => ({ ...question, answer: Object.values(question.answer) }));
      return success({
        sign_result: statusOf(notice, person),
        staff_no_reply: notice.staffNeedNotReply ? 'Y' : '',
        vote_status: yesNo(item.length),
        item,
      });
    },
  ),

  noticeCall('get_vote_result', 'accessToken notice_id checksum', (notice, { world, lang }) => {
    const persons = recipientsOf(world, notice);
    const rows = notice.questions.map((question) => ({
      id: question.id,
      title: question.title[lang],
      items: question.answers.map((answer) => ({
        mc_id: answer.id,
        mc_type: question.type === 'QA' ? 'OTHER' : answer.type,
        mc_title: answer.title[lang],
        times: String(choosersOf(notice, persons, question, answer).length),
      })),
    }));
    return success({ total: rows.length, rows });
  }),

  noticeCall(
    'get_vote_result_user_list',
    'accessToken mc_id notice_id offset limit lang checksum',
    (notice, { world, field, lang }) => {
      if (field('offset') !== '0' || field('limit') !== '') throw new Misunderstanding('this list has no pages');
      const question = notice.questions.find(({ answers }) => answers.some(({ id }) => id === field('mc_id')));
      const answer = question?.answers.find(({ id }) => id === field('mc_id'));
      if (!question || !answer) return refusal(notFound);
      const type = question.type === 'QA' ? 'OTHER' : answer.type;
      const rows = choosersOf(notice, recipientsOf(world, notice), question, answer).map(({ person, answered }) => {
        const products = question.answers.filter(
          (one) => one.type === 'PRODUCT' && answered.answers.includes(one.title.english),
        );
        return {
          grade_name: classOf(world, person)?.grade.name[lang] ?? null,
          class_name: classOf(world, person)?.name[lang] ?? null,
          user_id: person.id,
          user_name: nameOf(person)[lang],
          qty: answered.quantities?.[products.indexOf(answer)] ?? null,
          price: (answer.price ?? 0).toFixed(2),
          ans_type: type,
          answer: type === 'OTHER' ? (answered.text ?? '') : null,
        };
      });
      return success({ total: rows.length, rows });
    },
  ),

  staffCall('get_report_url', 'accessToken lang', ({ world, origin, lang }) => {
    const key = randomBytes(12).toString('hex');
    world.reportKeys.add(key);
    return success(`${origin}/notice-report?key=${key}&lang=${lang}`);
  }),
];
