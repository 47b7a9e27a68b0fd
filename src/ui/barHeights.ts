import { device } from '../platform/device';
import { system } from '../platform/system';

const withTallStatusBar = ['iphone11,4', 'iphone11,6', 'iphone11,8'];
const withBottomBar = [...withTallStatusBar, 'iphone10,3', 'iphone10,6', 'iphone11,2'];

const isOneOf = (models: string[]) => system.os === 'ios' && models.includes(device.modelId.toLowerCase());

const _needExtraStatusBar = (): boolean => isOneOf(withTallStatusBar);

export const _needExtraBottomBar = (): boolean => isOneOf(withBottomBar);

/** The bars by which the inbox and the staff's reports size their content area: the screen less these three. */
export const barHeights = () => ({
  statusBarHeight: _needExtraStatusBar() ? 44 : 20,
  toolBarHeight: system.os === 'ios' ? 44 : 55,
  bottomBarHeight: _needExtraBottomBar() ? 20 : 0,
});
