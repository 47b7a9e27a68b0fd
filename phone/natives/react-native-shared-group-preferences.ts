import { nativeModule } from '../support/native';

const nothingStored = 1;

export const appGroup = new Map<string, string>();

type Callback = (error: number | null, value?: string) => void;

nativeModule(
  'RNReactNativeSharedGroupPreferences',
  {
    getItem: (key: string, _group: string, _options: object, done: Callback) =>
      appGroup.has(key) ? done(null, appGroup.get(key)) : done(nothingStored),
    setItem(key: string, value: string, _group: string, _options: object, done: Callback) {
      appGroup.set(key, value);
      done(null);
    },
  },
  'ios',
);
