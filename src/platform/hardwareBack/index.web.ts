import { signals } from '../browserPhone';
import type { HardwareBack } from './types';

export type * from './types';

export const hardwareBack: HardwareBack = {
  onPress(handler) {
    const entry = () => handler();
    signals.backHandlers.push(entry);
    return () => {
      signals.backHandlers = signals.backHandlers.filter((other) => other !== entry);
    };
  },
};
