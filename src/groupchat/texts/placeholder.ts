import { languagePack } from '../../lib/languages';

export const placeholderTexts = languagePack({
  loadFailure: {
    zh: '載入失敗\n按此重新載入',
    cn: '加载失败\n按此重新加载',
    english: 'Fail to load\nTap to retry',
  },
});
