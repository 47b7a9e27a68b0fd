import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { grey } from './scale';

/** A thin line between two things that lie one below the other. */
export const Divider = ({ style }: { style?: StyleProp<ViewStyle> }) => <View style={[styles.line, style]} />;

const styles = StyleSheet.create({
  line: { alignSelf: 'stretch', height: StyleSheet.hairlineWidth, backgroundColor: grey.line },
});
