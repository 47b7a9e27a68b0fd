// React Native's preset mocks these modules whole; here they get the values of a phone.
import { AppState, type AppStateStatus, Image, Linking, Platform, View } from 'react-native';
import { pathOf } from '../support/disk';
import { inRealTime, isIos } from '../support/native';

Object.defineProperty(Platform, 'Version', { value: isIos ? '18.0' : 35 });
Object.defineProperty(Platform, 'constants', { value: { ...Platform.constants, Release: '15' } });

AppState.currentState = 'active';

const stateListeners = new Set<(state: AppStateStatus) => void>();
jest.mocked(AppState).addEventListener.mockImplementation((type, listener) => {
  if (type === 'change') stateListeners.add(listener);
  return { remove: () => void stateListeners.delete(listener) };
});

export function setAppState(state: AppStateStatus): void {
  AppState.currentState = state;
  stateListeners.forEach((listener) => listener(state));
}

export const linking = jest.mocked(Linking);
linking.getInitialURL.mockResolvedValue(null);
linking.canOpenURL.mockResolvedValue(false);
linking.openURL.mockResolvedValue(true);
linking.openSettings.mockResolvedValue();

const linkListeners = new Set<(event: { url: string }) => void>();
linking.addEventListener.mockImplementation((_type, listener) => {
  linkListeners.add(listener);
  return { remove: () => void linkListeners.delete(listener) } as ReturnType<typeof Linking.addEventListener>;
});

/** Another app opens a link into this one. */
export const openLink = (url: string): void => linkListeners.forEach((listener) => listener({ url }));

Image.getSize = async (uri: string) => {
  if (!uri.startsWith('file://')) return { width: 1200, height: 900 };
  const { width, height } = await inRealTime<{ width: number; height: number }>(
    require('sharp')(pathOf(uri)).metadata(),
  );
  return { width, height };
};

// A list measures its frame, which alone listens for its layout, and its rows: here eight rows fill a frame.
jest.mocked((View.prototype as View).measureLayout).mockImplementation(function (this: View, _relativeTo, onSuccess) {
  onSuccess(0, 0, 400, (this as unknown as { props: { onLayout?: unknown } }).props.onLayout ? 800 : 100);
});
