import { attendancePhoto } from '../school/world/attendancePhotos';
import { imagePicker } from './natives/expo-image-picker';
import { notifications, presented, pushed } from './natives/expo-notifications';
import { setAppState } from './natives/react-native';
import {
  act,
  eventually,
  expectScreen,
  isIos,
  letTimePass,
  open,
  press,
  school,
  screen,
  see,
  setUpApp,
} from './support';
import { emit } from './support/native';

setUpApp();

if (isIos) {
  test('what waits in the notification centre counts, and stays there until the last question is answered', async () => {
    const aps = { alert: { title: 'Farm', body: 'Please sign' } };
    const chat = { aps, payload: '{"target":""}', topic: '521-32', user_id: '2101' };
    presented.set('n1', { aps, notice_id: '4001', user_id: '2101' });
    presented.set('c1', { ...chat, message_id: '31' }).set('c2', { ...chat, message_id: '32' });
    await act(async () => setAppState('background'));
    await act(async () => setAppState('active'));
    await see('Please sign');
    expect([...presented.keys()]).toEqual(['n1', 'c1', 'c2']);
    await press('Cancel');
    await eventually(() => screen.getByLabelText('Group Messaging, 2 new'));
    expect(presented.size).toBe(0);
  });

  test('a notification asks once, be it from the list or by a tap; one that replaces it asks anew', async () => {
    const payload = { aps: { alert: { title: 'Farm', body: 'Please sign' } }, notice_id: '4001', user_id: '2101' };
    const tap = (date?: number) =>
      act(async () => {
        notifications.emit('onDidReceiveNotificationResponse', { notification: pushed('n2', payload, date) });
      });
    presented.set('n2', payload);
    await act(async () => setAppState('background'));
    await act(async () => setAppState('active'));
    await see('Please sign');
    await tap();
    await press('Cancel');
    await letTimePass(1000);
    expect(screen.queryByText('Please sign')).toBeNull();

    await tap(60);
    await see('Please sign');
    await press('Cancel');
  });
}

test("a tapped class message for the other child asks, though the app was left in this child's room", async () => {
  await open('GroupChatMain', {});
  await press(/^Butterfly Class/);
  await expectScreen('GroupChatRoom');
  const alert = { title: 'Duckling Class', body: 'Who has found a red mitten?' };
  const data = { message_id: '33', payload: '{"target":""}', topic: '12', user_id: '2102' };
  await act(async () => {
    if (isIos) {
      const notification = pushed('c3', { aps: { alert }, ...data });
      notifications.emit('onDidReceiveNotificationResponse', { notification });
    } else {
      emit('rnfb_messaging_notification_opened', { messageId: 'c3', notification: alert, data });
    }
  });
  await see(/The message is sent to 陳樂謙/);
  await press('No');
});

test('a photo for the attendance system is taken, cropped and uploaded', async () => {
  await press('Avatar for Attendance System');
  await press(/^(Upload|Update) Avatar for Attendance System$/);
  await press('Take Photo');
  await expectScreen('ImageCropper');
  expect(imagePicker.launchCameraAsync).toHaveBeenCalledTimes(1);

  await letTimePass(1000);
  await press('Done');
  await press('Yes');
  await see('Updated Avatar Success');
  await press('I Got It');
  expect(attendancePhoto(school.world, 'lokyi')?.bytes.subarray(1, 4).toString()).toBe('PNG');
});

test('the menu works as a screen of its own', async () => {
  await open('Menu', {});
  await press('ACCOUNTS MANAGEMENT');
  await expectScreen('Account');
});
