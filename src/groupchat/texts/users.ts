import { languagePack } from '../../lib/languages';

export const usersTexts = languagePack({
  target: { zh: '的發送對象', cn: '的发送对象', english: 'Recipients of ' },
});
