import { languagePack } from '../../lib/languages';

export const langPack = languagePack({
  title: { zh: '學校影片', cn: '学校影片', english: 'School Video' },
  type_school: { zh: '學校影片', cn: '学校影片', english: 'School Video' },
  type_grade: { zh: '級別影片', cn: '级别影片', english: 'Grade Video' },
  type_class: { zh: '班別影片', cn: '班别影片', english: 'Class Video' },
  type_student: { zh: '學生影片', cn: '学生影片', english: 'Student Video' },
  confirmation: { zh: '詢問', cn: '询问', english: 'Confirmation' },
  pleaseSelectYoutubeOption: {
    zh: '請選擇開啟 Youtube 影片的方式。',
    cn: '请选择开启 Youtube 影片的方式。',
    english: 'Please select the opening method for the Youtube clip.',
  },
  pleaseSelectVideoOption: {
    zh: '請選擇開啟影片的方式。',
    cn: '请选择开启影片的方式。',
    english: 'Please select the opening method for the video clip.',
  },
  internalBrowser: { zh: '內置瀏覽器', cn: '内置浏览器', english: 'Internal Browser' },
  externalBrowser: { zh: '外置瀏覽器', cn: '外置浏览器', english: 'External Browser' },
  cancel: { zh: '取消', cn: '取消', english: 'Cancel' },
  noVideo: { zh: '沒有影片', cn: '没有影片', english: 'No Video' },
});

export const filterPack = languagePack({
  title: { zh: '學校影片篩選', cn: '学校影片筛选', english: 'School Video Filter' },
  typeTxt: { zh: '類型', cn: '类型', english: 'Type' },
  typeTxt_school_video: { zh: '學校影片', cn: '学校影片', english: 'School Video' },
  typeTxt_grade_video: { zh: '級別影片', cn: '级别影片', english: 'Grade Video' },
  typeTxt_class_video: { zh: '班別影片', cn: '班别影片', english: 'Class Video' },
  typeTxt_student_video: { zh: '學生影片', cn: '学生影片', english: 'Student Video' },
  yearTxt: { zh: '學年', cn: '学年', english: 'Year' },
  gradeTxt: { zh: '級別', cn: '级别', english: 'Grade' },
  classTxt: { zh: '班別', cn: '班别', english: 'Class' },
  studentTxt: { zh: '學生', cn: '学生', english: 'Student' },
  hitChoose: { zh: '請選擇', cn: '请选择', english: 'Please choose' },
  hitCancel: { zh: '取消', cn: '取消', english: 'Cancel' },
  hitFinish: { zh: '完成', cn: '完成', english: 'Finish' },
});
