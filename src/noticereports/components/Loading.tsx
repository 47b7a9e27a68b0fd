import { StyleSheet, View } from 'react-native';
import { Spinner } from '../../ui';

/** A spinner in the middle of the screen, on a pane that takes every touch below the header. */
export const Loading = () => (
  <View style={styles.pane}>
    <Spinner color="#000" />
  </View>
);

const styles = StyleSheet.create({
  pane: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
});
