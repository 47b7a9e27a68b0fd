import { attendancePhoto } from '../school/world/attendancePhotos';
import { imagePicker } from './natives/expo-image-picker';
import { expectScreen, letTimePass, open, press, school, see, setUpApp } from './support';

setUpApp();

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
