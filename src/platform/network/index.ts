import { addNetworkStateListener, getNetworkStateAsync, type NetworkState, NetworkStateType } from 'expo-network';
import type { Network } from './types';

export type * from './types';

let offline = false;
let isFollowing = false;

// Android says "not connected" of networks of a kind that it doesn't know, too.
const follow = ({ type }: NetworkState) => void (offline = type === NetworkStateType.NONE);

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
