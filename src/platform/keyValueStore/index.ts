import AsyncStorage from '@react-native-async-storage/async-storage';
import { secureStore } from '../secureStore';
import type { KeyValueStore } from './types';
import { withSecrets } from './withSecrets';

export type * from './types';

/** Sign-in tokens. */
const secretKeys = ['zurerAziradToken', 'tamsaPlumoToken'];

export const keyValueStore: KeyValueStore = withSecrets(AsyncStorage, secureStore, secretKeys);
