import { _nonOfficeHourMsg, serviceHourBanner } from './serviceHours';

const parentAt = (school_id: string | number) => ({ user_type: 'STUDENT', school_id });

// The 4th is a Monday.
test.each([
  ['128', '04T06:59', false],
  ['128', '04T07:00', true],
  ['128', '04T17:15:59', true],
  ['128', '04T17:16', false],
  ['128', '09T12:00', true],
  ['128', '09T12:01', false],
  ['128', '10T10:00', false],
  ['71748592', '05T08:29', false],
  ['71748592', '09T10:00', false],
  [425, '06T17:30', true],
])('school %s on %s is served: %s', (school, time, isServed) => {
  expect(serviceHourBanner(parentAt(school), new Date(`2024-03-${time}`), 'english') === null).toBe(isServed);
});

test('the note runs on in Chinese, and staff get none', () => {
  const sunday = new Date('2024-03-10T10:00');
  expect(_nonOfficeHourMsg(parentAt('305'), sunday, 'zh')).toMatch(/下午六時，老師將於辦公時間內作回覆。$/);
  expect(_nonOfficeHourMsg({ user_type: 'STAFF', school_id: '305' }, sunday, 'zh')).toBeNull();
});
