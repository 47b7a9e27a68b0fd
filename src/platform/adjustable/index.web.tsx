import { View } from 'react-native';
import type { AdjustableProps } from './types';

export type * from './types';

export const Adjustable = ({ style, children }: AdjustableProps) => <View style={style}>{children}</View>;
