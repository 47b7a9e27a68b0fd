import { Vibration } from 'react-native';
import { statusOf } from '../school/world/attendance';
import { classes } from '../school/world/classes';
import { pupilsOf } from '../school/world/roll';
import { linking } from './natives/react-native';
import { act, app, expectScreen, fillIn, letTimePass, open, press, school, see, setUpApp } from './support';

setUpApp({ situation: 'staff member with a child' });

test('a temperature goes up as a multipart form', async () => {
  await open('HealthList', { displayCalendar: true });
  await fillIn('36.7');
  await press('Submit');
  await press('Submit');
  await see('Submitted Information');
  expect(school.world.temperatures.at(-1)).toMatchObject({ member: 'msho', date: '2026-01-14', value: '36.7' });
});

test('staff open a class from the overview, call a parent and save a batch', async () => {
  const vibrate = jest.spyOn(Vibration, 'vibrate');
  const pupil = pupilsOf(school.world, classes.duckling)[0]!;
  await open('AttendanceReportClassList', {});
  await press('Duckling Class');
  await expectScreen('AttendanceReportRecordByClass');
  await press(`Phone ${pupil.phone}`);
  expect(linking.openURL).toHaveBeenCalledWith(`tel:${pupil.phone}`);

  await press('Edit');
  await press('Batch Mode');
  await press(`${pupil.nameEnglish}: Absence`);
  expect(vibrate).toHaveBeenCalledWith(300);
  await press('Done');
  await press('Yes');
  await see('Update Success');
  await press('I Got It');
  expect(statusOf(school.world, pupil, '2026-01-14')).toBe('absence');
  await press('Back');
  await expectScreen('AttendanceReportClassList');
  await letTimePass(1000);
});

test("the teacher's own child has a month of days", async () => {
  const child = app.state.asyncMemberStorage.find(({ passport }) => passport === 'tszching')!;
  act(() => app._globalSwapAccount(child.display_id));
  await letTimePass(3000);
  await open('AttendanceList', { displayCalendar: true });
  await see('Total Days:10');
  await see('2026/01/14(WEDNESDAY)');
  await press('2026-01-02');
  await press('Close Calendar');
  await see('Open Calendar');
});
