import { languagePack } from '../../lib/languages';

export const langPack = languagePack({
  title: { zh: '學校影片', cn: '学校影片', english: 'School Video' },
  allAlbum: { zh: '所有影片', cn: '所有影片', english: 'All Video' },
  schoolAlbum: { zh: '學校影片', cn: '学校影片', english: 'School Video' },
  gradeAlbum: { zh: '級別影片', cn: '级别影片', english: 'Grade Video' },
  classAlbum: { zh: '班別影片', cn: '班别影片', english: 'Class Video' },
  studentAlbum: { zh: '個人影片', cn: '个人影片', english: 'Personal Video' },
  bookmarkAlbum: { zh: '已收藏影片', cn: '已收藏影片', english: 'Bookmarked Video' },
  noYear: { zh: '沒有學年資料', cn: '没有学年资料', english: 'No Year Data' },
  noGrade: { zh: '沒有級別資料', cn: '没有级别资料', english: 'No Grade Data' },
  noClass: { zh: '沒有班別資料', cn: '没有班别资料', english: 'No Class Data' },
  noStudent: { zh: '沒有學生資料', cn: '没有学生资料', english: 'No Student Data' },
  pleaseChoose: { zh: '請選擇', cn: '请选择', english: 'Please Select' },
  cancel: { zh: '取消', cn: '取消', english: 'Cancel' },
  emptyText: { zh: '沒有影片', cn: '没有影片', english: 'No Video' },
  autoSwitch: {
    zh: '「個人影片」只限本學年。',
    cn: '「个人影片」只限本学年。',
    english: '"Personal Video" is not supported for "Non-Current Academic Year".',
  },
  // For screen readers.
  addBookmark: { zh: '收藏', cn: '收藏', english: 'Add bookmark' },
  removeBookmark: { zh: '取消收藏', cn: '取消收藏', english: 'Remove bookmark' },
});
