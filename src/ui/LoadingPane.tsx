import { StyleSheet, View } from 'react-native';
import { Spinner } from './Spinner';

/** A spinner in the middle of the screen, on a clear pane that takes every touch below the header. */
export const LoadingPane = () => (
  <View testID="loading" style={styles.pane}>
    <Spinner color="#000" />
  </View>
);

const styles = StyleSheet.create({
  pane: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
});
