/*
 * Labels for a school's details and its contact rows in traditional Chinese, simplified Chinese
 * and English, with a line for missing data.
 */
import { languagePack } from '../../lib/languages';

export const langPack = languagePack({
  title: { zh: '學校資訊', cn: '学校资讯', english: 'School Info' },
  website: { zh: '網站', cn: '网站', english: 'Website' },
  email: { zh: '電郵', cn: '电邮', english: 'Email' },
  address: { zh: '地址', cn: '地址', english: 'Address' },
  tel: { zh: '電話', cn: '电话', english: 'Tel' },
  fax: { zh: '傳真', cn: '传真', english: 'Fax' },
  emptyData: { zh: '沒有資料', cn: '没有资料', english: 'No data' },
});
