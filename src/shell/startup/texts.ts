import { languagePack } from '../../lib/languages';

export const langPack = languagePack({
  message: { zh: '訊息', cn: '讯息', english: 'Message' },
  doYouSync: {
    zh: '你是否希望以"ZOZIDAVORO VED"的帳號身份登入此程式？',
    cn: '你是否希望以"ZOZIDAVORO VED"的帐号身份登入此程式？',
    english: 'Do you want to sign in this app with the account of "ZOZIDAVORO VED"?',
  },
  yes: { zh: '是', cn: '是', english: 'Yes' },
  no: { zh: '否', cn: '否', english: 'No' },
  connectionError: {
    zh: '請檢查上網連線，再重新嘗試。',
    cn: '请检查上网连线，再重新尝试。',
    english: 'Please check the internet connection and retry.',
  },
  retry: { zh: '再嘗試', cn: '再尝试', english: 'Retry' },
  updateLater: { zh: '稍後再說', cn: '稍後再说', english: 'Later' },
});
