import { languagePack } from '../lib/languages';

/** What the shared components say by themselves, most of it to screen readers. */
export const uiTexts = languagePack({
  back: { zh: '返回', cn: '返回', english: 'Back' },
  clear: { zh: '清除', cn: '清除', english: 'Clear' },
  showPassword: { zh: '顯示密碼', cn: '显示密码', english: 'Show password' },
  hidePassword: { zh: '隱藏密碼', cn: '隐藏密码', english: 'Hide password' },
  previousYear: { zh: '上一年', cn: '上一年', english: 'Previous year' },
  previousMonth: { zh: '上個月', cn: '上个月', english: 'Previous month' },
  nextMonth: { zh: '下個月', cn: '下个月', english: 'Next month' },
  nextYear: { zh: '下一年', cn: '下一年', english: 'Next year' },
  year: { zh: '年', cn: '年', english: 'Year' },
  month: { zh: '月', cn: '月', english: 'Month' },
  day: { zh: '日', cn: '日', english: 'Day' },
  busy: { zh: '請稍候', cn: '请稍候', english: 'Please wait' },
  calendar: { zh: '月曆', cn: '月历', english: 'Calendar' },
  photo: { zh: '相片', cn: '相片', english: 'Photo' },
  video: { zh: '影片', cn: '影片', english: 'Video' },
  keyword: { zh: '關鍵字', cn: '关键字', english: 'Keyword' },
  notLoaded: {
    page: {
      zh: '未能載入頁面。\n請檢查網絡連線。',
      cn: '未能加载页面。\n请检查网络连接。',
      english: 'The page could not be loaded.\nPlease check your connection.',
    },
    list: {
      zh: '未能載入資料。\n請檢查網絡連線。',
      cn: '未能加载资料。\n请检查网络连接。',
      english: 'The list could not be loaded.\nPlease check your connection.',
    },
    photo: {
      zh: '未能載入相片。\n請檢查網絡連線。',
      cn: '未能加载相片。\n请检查网络连接。',
      english: 'The photo could not be loaded.\nPlease check your connection.',
    },
    file: {
      zh: '未能載入檔案。\n請檢查網絡連線。',
      cn: '未能加载档案。\n请检查网络连接。',
      english: 'The file could not be loaded.\nPlease check your connection.',
    },
  },
  notUpdated: { zh: '未能更新資料。', cn: '未能更新资料。', english: 'The list could not be updated.' },
  restNotLoaded: { zh: '未能載入其餘資料。', cn: '未能加载其余资料。', english: 'The rest could not be loaded.' },
  choicesNotLoaded: { zh: '未能載入選項。', cn: '未能加载选项。', english: 'The choices could not be loaded.' },
  tryAgain: { zh: '重試', cn: '重试', english: 'Try Again' },
  downloadProgress: { zh: '下載進度', cn: '下载进度', english: 'Download Progress' },
});
