import { View, type ViewProps } from 'react-native';

/** Takes every touch, and shows nothing: without `collapsable` a phone would leave it out. */
export const TouchShield = ({ style }: Pick<ViewProps, 'style'>) => <View collapsable={false} style={style} />;
