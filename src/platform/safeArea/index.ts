import { initialWindowMetrics } from 'react-native-safe-area-context';

/** How much of each edge lies under the phone's own bars. */
export const safeArea = {
  insets: async (): Promise<{ top: number; bottom: number }> => initialWindowMetrics?.insets ?? { top: 0, bottom: 0 },
};
