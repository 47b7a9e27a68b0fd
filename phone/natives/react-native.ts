// React Native's preset mocks these modules whole; here they get the values of a phone.
import { AppState, Image, Linking, Platform } from 'react-native';
import { pathOf } from '../support/disk';
import { inRealTime, isIos } from '../support/native';

Object.defineProperty(Platform, 'Version', { value: isIos ? '18.0' : 35 });
Object.defineProperty(Platform, 'constants', { value: { ...Platform.constants, Release: '15' } });

AppState.currentState = 'active';

export const linking = jest.mocked(Linking);
linking.getInitialURL.mockResolvedValue(null);
linking.canOpenURL.mockResolvedValue(false);
linking.openURL.mockResolvedValue(true);

Image.getSize = async (uri: string) => {
  if (!uri.startsWith('file://')) return { width: 1200, height: 900 };
  const { width, height } = await inRealTime<{ width: number; height: number }>(
    require('sharp')(pathOf(uri)).metadata(),
  );
  return { width, height };
};
