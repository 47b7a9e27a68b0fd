// In place of `expo-network` where plain Node runs the rules: every request asks it.
module.exports = {
  NetworkStateType: { NONE: 'NONE' },
  addNetworkStateListener() {},
  getNetworkStateAsync: async () => ({}),
};
