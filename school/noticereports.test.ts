/*
 * Sends seven report calls about one sample notice twice, with a staff token and with a family
 * token, and compares the result codes. A last request tries the report page with a made-up key.
 */
import { ask } from './core/ask';
import { startSchool } from './server';

test("the reports answer the staff, and refuse a family's token", async () => {
  const school = await startSchool();
  const { id: notice_id, questions } = school.world.notices[0]!;
  const paging = { offset: '0', limit: '20' };
  const [lang, checksum] = ['zh', ''];
  const forms = {
    get_school_notice_list: { cat: '', status: '', month: '202601', date: '', search: '', ...paging, checksum },
    get_group_list: { notice_id, ...paging, lang, checksum },
    get_readlog_list: { notice_id, user_type: 'STAFF', class_id: '', ...paging, lang, checksum },
    get_response_by_user: { notice_id, user_id: '2101', checksum, lang },
    get_vote_result: { notice_id, checksum },
    get_vote_result_user_list: {
      mc_id: questions[0]!.answers[0]!.id,
      notice_id,
      offset: '0',
      limit: '',
      lang,
      checksum,
    },
    get_report_url: { lang },
  };
  // The calls run at the same time, but Promise.all returns their results in the order of the
  // forms.
  const resultsFor = (login: string) =>
    Promise.all(
      Object.entries(forms).map(async ([name, form]) => {
        const { result } = await ask(school, `/api/app/school/notice/${name}`, {
          accessToken: school.tokenOf(login),
          ...form,
        });
        return result;
      }),
    );
  const [staff, family] = [await resultsFor('mswong'), await resultsFor('lokyi')];
  const guessed = await fetch(`${school.address}/notice-report?key=guessed&lang=zh`);
  // Closed before the comparison, so that a failed expectation leaves no server listening.
  await school.close();
  // Each 7 is the number of forms above and has to change with it.
  expect([staff, family, guessed.status]).toEqual([Array(7).fill(1), Array(7).fill(21), 403]);
});
