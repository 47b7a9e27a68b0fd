import { languagePack } from '../lib/languages';

/** What several screens of the AI album say. */
export const commonTexts = languagePack({
  message: { zh: '訊息', cn: '讯息', english: 'Message' },
  confirmation: { zh: '詢問', cn: '询问', english: 'Confirmation' },
  iGotIt: { zh: '我知道了', cn: '我知道了', english: 'I Got It' },
  yes: { zh: '是', cn: '是', english: 'Yes' },
  no: { zh: '否', cn: '否', english: 'No' },
  cancel: { zh: '取消', cn: '取消', english: 'Cancel' },
  gettingData: { zh: '正在取得資料，請稍候…', cn: '正在获取资料，请稍候…', english: 'Getting data, please wait...' },
  dontRemind: { zh: '不用再提醒', cn: '不用再提醒', english: "Further remind isn't required" },
  initFaceReject: {
    zh: '雲端系統拒絕了你上載的參考相片，請重新上載。',
    cn: '云端系统拒绝了你上传的参考相片，请重新上传。',
    english: 'The cloud system has rejected the reference avatar you uploaded. Please re-upload the reference avatar.',
  },
  noResponse: {
    zh: '未能連接雲端系統，請稍後再試。',
    cn: '未能连接云端系统，请稍后再试。',
    english: 'The cloud system could not be reached. Please try again.',
  },

  // For screen readers
  close: { zh: '關閉', cn: '关闭', english: 'Close' },
  wand: { zh: 'AI人臉識別', cn: 'AI人脸识别', english: 'AI facial recognition' },
  photo: { zh: '相片', cn: '相片', english: 'Photo' },
  download: { zh: '下載', cn: '下载', english: 'Download' },
});

export const libraryTexts = languagePack({
  title: { zh: '相片庫', cn: '相片庫', english: '相片庫' },
  done: { zh: '完成', cn: '完成', english: '完成' },
  remind: {
    zh: '你已選取相片，確定要離開嗎？',
    cn: '你已选取相片，确定要离开吗？',
    english: 'You have selected photos. Do you confirm to exit?',
  },
});
