// The code scanner by itself: no app is mounted here.
import { act, render } from '@testing-library/react-native';
import { createElement } from 'react';
import { CodeScanner } from '../src/platform/codeScanner';
import { camera, runningCameras, showBarCode } from './natives/react-native-vision-camera';
import { isIos, nativesIdle } from './support/native';

(isIos ? test : test.skip)('the scanner asks for the camera, reports codes, and turns the camera off', async () => {
  const onCode = jest.fn();
  const { unmount } = render(createElement(CodeScanner, { onCode }));
  await act(nativesIdle);
  expect(camera.requestCameraPermission).toHaveBeenCalledTimes(1);
  expect(runningCameras()).toMatchObject([{ input: { position: 'back' } }]);
  showBarCode('9789620000011');
  expect(onCode.mock.calls).toEqual([['9789620000011']]);
  unmount();
  expect(runningCameras()).toEqual([]);
});
