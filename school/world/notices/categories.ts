import { words } from '../words';

export const categories = {
  activity: words('活動', '活动', 'Activities'),
  health: words('健康', '健康', 'Health'),
  general: words('一般事務', '一般事务', 'General'),
  fees: words('收費', '收费', 'Fees'),
};
