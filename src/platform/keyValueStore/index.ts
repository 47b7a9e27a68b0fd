import AsyncStorage from '@react-native-async-storage/async-storage';
import { secureStore } from '../secureStore';
import type { KeyValueStore } from './types';
import { withSecrets } from './withSecrets';

export type * from './types';

/** Sign-in tokens, and the platform's record that holds one. */
const secretKeys = ['zurerAziradToken', 'tamsaPlumoToken', 'ririrAvadToken', 'getUser'];

export const keyValueStore: KeyValueStore = withSecrets(AsyncStorage, secureStore, secretKeys);
