import type { NewMessageList } from '../src/noticelists';
import { readMessageKeys } from '../src/shell/badges/unreadMessages';
import { imagePicker } from './natives/expo-image-picker';
import { linking } from './natives/react-native';
import { app, expectScreen, fireEvent, letTimePass, open, press, school, screen, see, setUpApp } from './support';
import { granted } from './support/native';

setUpApp();

test("the home screen's tile opens the school's notices", async () => {
  await press(/^Notice/);
  await expectScreen('NewNoticeList');
  const shown = school.world.notices.filter(({ title }) => screen.queryAllByText(title.english).length > 0);
  expect(shown.length).toBeGreaterThan(3);
  // VoiceOver taps a text where it stood before the list was scrolled.
  expect(screen.getAllByRole('button').map(({ type }) => type)).not.toContain('Text');
});

test('the calendar lists the month, tells a remark and turns its order', async () => {
  await open('CalendarList', { displayCalendar: true, isDescending: true });
  await press("Parents' day");
  await see(/Parents are welcome/);
  await press('I Got It');
  await press('Order: latest first');
  await press('2026-01-14');
  await see('Birthday party');

  // Of three months side by side, screen readers know the one that is shown, and turn it by its title.
  expect(screen.queryByLabelText('2026-02-01')).toBeNull();
  fireEvent(screen.getByLabelText('Month'), 'accessibilityAction', { nativeEvent: { actionName: 'increment' } });
  await press('2026-02-01');
  expect(screen.queryByLabelText('2026-01-14')).toBeNull();
});

test("a message's link opens outside the app, and its read mark reaches the database", async () => {
  const words = (text: string) => ({ zh: text, cn: text, english: text });
  school.world.messages.unshift({
    type: 'IM',
    title: words('Books'),
    text: words('At www.example.com.'),
    hoursAgo: 0,
  });
  await open('NewMessageList');
  await press(/^Books, Unread/);
  await press('www.example.com');
  expect(linking.openURL).toHaveBeenCalledWith('https://www.example.com');
  await press('Close');
  await letTimePass(1000);
  expect(await readMessageKeys(app.state.asyncStorage.id)).toEqual(new Set(['6001']));
});

test('the inbox takes a photo and tells its path, or why there is none', async () => {
  await open('NewMessageList');
  const takePhoto = async (outcome: RegExp) => {
    void (app.state.references.NewMessageList as NewMessageList)._takePhoto();
    await see(outcome);
    await press('I Got It');
  };
  await takePhoto(/^file:.*\.jpg$/);
  imagePicker.launchCameraAsync.mockRejectedValueOnce(new Error('The camera is in use'));
  await takePhoto(/did not return a valid photo path/);
  imagePicker.requestCameraPermissionsAsync.mockResolvedValueOnce({ ...granted, granted: false });
  await takePhoto(/permission/);
});
