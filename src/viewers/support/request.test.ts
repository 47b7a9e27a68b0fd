import { languageCodes } from '../../lib/languages';
import { emailCode, isComplete, supportMail, type Sender, type SupportRequest } from './request';

const request: SupportRequest = {
  iAm: 'parent',
  name: 'Lok Yi',
  schoolName: 'Maple Lane',
  phoneNumber: '91234567',
  mainTypeIndex: 0,
  subTypeIndex: -1,
  remark: '',
};

const sender: Sender = {
  language: 'english',
  region: 'hk',
  appTitle: 'Family',
  version: '1.2.03',
  build: '123',
  deviceId: 'push-token',
  member: { id: 7, account_id: 'K007', acc_passport: '' },
  notifications: 'On',
  deviceModel: 'APPLE IPHONE XR',
  systemVersion: 'IOS 17.4',
};

test.each([
  [{}, 'prelogin', true],
  [{ name: '' }, 'prelogin', false],
  [{ schoolName: '' }, 'prelogin', false],
  [{ mainTypeIndex: -1 }, 'prelogin', false],
  [{ phoneNumber: '' }, 'prelogin', false],
  [{ phoneNumber: '', iAm: 'teacher' }, 'prelogin', true],
  [{ mainTypeIndex: 3 }, 'prelogin', false],
  [{ mainTypeIndex: 3 }, 'postlogin', true],
  [{ mainTypeIndex: 6 }, 'postlogin', false],
  [{ mainTypeIndex: 6, remark: 'Hi' }, 'postlogin', true],
] as const)('with %j, %s: complete is %s', (change, supportType, expected) => {
  expect(isComplete({ ...request, ...change }, supportType)).toBe(expected);
});

test.each([
  [{ mainTypeIndex: 2, subTypeIndex: 3, remark: 'Hi' }, 'prelogin', 'TF_PRE_3_4_R'],
  [{ mainTypeIndex: 0, subTypeIndex: 0 }, 'prelogin', 'TF_PRE_1_1'],
  [{ mainTypeIndex: 3 }, 'postlogin', 'TF_POS_4'],
] as const)('the code of %j, %s is %s', (change, supportType, code) => {
  expect(emailCode({ ...request, ...change }, supportType)).toBe(code);
});

test('only a push issue after signing in tells the token; an empty passport has no block', () => {
  const body = (mainTypeIndex: number, supportType: 'prelogin' | 'postlogin') =>
    supportMail({ ...request, mainTypeIndex }, supportType, sender).body;
  expect(body(0, 'postlogin')).toContain('Message ID:\n-push-token\n\nMessage Setting:\n-On\n\n');
  expect(body(1, 'postlogin')).not.toMatch(/push-token|Message Setting|Passport/);
  expect(body(0, 'prelogin')).not.toMatch(/push-token|K007/);
});

test.each([
  ['hk', '香港特別行政區', '香港特别行政区', 'Hong Kong(SAR)'],
  ['hkcn', '香港特別行政區', '香港特别行政区', 'Hong Kong(SAR)'],
  ['mo', '澳門特別行政區', '澳门特别行政区', 'Macau(SAR)'],
  ['cn', '中國大陸', '中国大陆', 'China Mainland'],
  ['my', '馬來西亞', '马来西亚', 'Malaysia'],
  ['tw', '台灣', '台湾', 'Taiwan'],
] as const)('the region %s has a name in every language', (region, ...names) => {
  const bodies = languageCodes.map(
    (language) => supportMail(request, 'prelogin', { ...sender, region, language }).body,
  );
  expect(bodies.map((body) => body.split('\n')[1])).toEqual(names.map((name) => `-${name}`));
});
