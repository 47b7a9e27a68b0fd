import { languagePack } from '../lib/languages';

export const videoLibraryTexts = languagePack({
  title: { zh: '影片', cn: '影片', english: 'Video' },
  upload: { zh: '完成', cn: '完成', english: 'Done' },
  message: { zh: '訊息', cn: '讯息', english: 'Message' },
  iGotIt: { zh: '我知道了', cn: '我知道了', english: 'I Got It' },
  yes: { zh: '是', cn: '是', english: 'Yes' },
  no: { zh: '否', cn: '否', english: 'No' },
  remind: {
    zh: '你有已選影片，是否確定退出？',
    cn: '你有已选影片，是否确定退出？',
    english: 'You have selected video. Do you confirm to exit?',
  },
  noPhoto: { zh: '未有選取影片。', cn: '未有选取影片。', english: 'No video selected.' },
});
