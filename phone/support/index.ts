export { act, fireEvent, screen, within } from '@testing-library/react-native';
export { app, expectScreen, mount, open, school, setUpApp } from './app';
export { pathOf, sampleFile } from './disk';
export { isIos } from './native';
export { fillIn, nativeViews, press, see } from './queries';
export { eventually, letTimePass } from './time';
