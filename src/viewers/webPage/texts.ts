import { languagePack } from '../../lib/languages';

export const langPack = languagePack({
  title: { zh: '內置瀏覽器', cn: '内置浏览器', english: 'In-App Browser' },
});

export const pageTexts = languagePack({
  previousPage: { zh: '上一頁', cn: '上一页', english: 'Previous page' },
  nextPage: { zh: '下一頁', cn: '下一页', english: 'Next page' },
});
