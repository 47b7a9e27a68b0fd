import { addNetworkStateListener, getNetworkStateAsync, type NetworkState, NetworkStateType } from 'expo-network';
import { appLifeCycle } from '../appState';
import type { Network } from './types';

export type * from './types';

let offline = false;
let isFollowing = false;

// Android says "not connected" of networks of a kind that it doesn't know, too. And behind other apps it may block the
// network, without telling when that ends.
const follow = ({ type }: NetworkState) =>
  void (offline = type === NetworkStateType.NONE && appLifeCycle.current() !== 'background');

export const network: Network = {
  isOffline() {
    if (!isFollowing) {
      isFollowing = true;
      addNetworkStateListener(follow);
      getNetworkStateAsync().then(follow, () => undefined);
    }
    return offline;
  },
};
