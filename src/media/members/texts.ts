import { languagePack } from '../../lib/languages';

export const langPack = languagePack({
  title: { zh: '家校名冊', cn: '家校名册', english: 'Member List' },
  tabStudent: { zh: '學生', cn: '学生', english: 'Student' },
  tabTeacher: { zh: '老師', cn: '老师', english: 'Teacher' },
  noMore: { zh: '沒有更多資料', cn: '没有更多资料', english: 'No more data' },
});
