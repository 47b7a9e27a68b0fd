import { languagePack } from '../../lib/languages';

export const langPack = languagePack({
  title: { zh: '內置瀏覽器', cn: '内置浏览器', english: 'In-App Browser' },
});

export const pageTexts = languagePack({
  notLoaded: {
    zh: '未能載入網頁。\n請檢查網絡連線。',
    cn: '未能加载网页。\n请检查网络连接。',
    english: 'The page could not be loaded.\nPlease check your connection.',
  },
  tryAgain: { zh: '重試', cn: '重试', english: 'Try Again' },
  previousPage: { zh: '上一頁', cn: '上一页', english: 'Previous page' },
  nextPage: { zh: '下一頁', cn: '下一页', english: 'Next page' },
});
