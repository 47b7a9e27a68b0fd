import { languagePack } from '../../lib/languages';

/** The notice's content over the whole screen. */
export const fullScreenPack = languagePack({
  title: { zh: '全屏通告內容', cn: '通告内容', english: 'Notice Content Fullscreen' },
});

/** The question which browser opens a link. */
export const linkPack = languagePack({
  confirm: { zh: '詢問', cn: '询问', english: 'Confirmation' },
  pleaseSelectLinkOption: {
    zh: '請選擇以哪個瀏覽器開啟連結。',
    cn: '请选择用哪个浏览器开启链接。',
    english: 'Please choose how to open the link.',
  },
  internalBrowser: { zh: '內置瀏覽器', cn: '内置浏览器', english: 'Internal Browser' },
  externalBrowser: { zh: '外置瀏覽器', cn: '外置浏览器', english: 'External Browser' },
  cancel: { zh: '取消', cn: '取消', english: 'Cancel' },
});
