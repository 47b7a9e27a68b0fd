import { StyleSheet, View } from 'react-native';
import { Text } from '../../ui/Text';
import type { RootState } from '../rootState';

type StartupProgressProps = Pick<
  RootState,
  | 'startupDisplay'
  | 'startupStatus'
  | 'startupCount'
  | 'startupTotal'
  | 'canInitNavigator'
  | 'currentScreen'
  | 'themeColor'
>;

const startupRoutes = ['PreBlank', 'Blank', 'Router'];

/** How far start-up has come, below the edition's icon. */
export function StartupProgress(root: StartupProgressProps) {
  const { startupCount: done, startupTotal: total } = root;
  const starting = !root.canInitNavigator || startupRoutes.includes(root.currentScreen);
  if (!root.startupDisplay || !root.startupStatus || !starting) return null;
  return (
    <View role="status" style={styles.progress}>
      <View role="progressbar" aria-valuenow={done} aria-valuemax={total} style={styles.line}>
        <View style={{ flexGrow: done, backgroundColor: root.themeColor }} />
        <View style={[styles.rest, { flexGrow: total - done }]} />
      </View>
      <Text style={styles.status} numberOfLines={1}>
        {root.startupStatus}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  progress: { position: 'absolute', left: 10, right: 10, bottom: 35, gap: 10, pointerEvents: 'none' },
  // The longest texts are wider than the line on a small phone.
  line: { height: 2, marginHorizontal: 40, flexDirection: 'row' },
  rest: { backgroundColor: '#D8D8D8' },
  status: { fontSize: 11, color: '#777', textAlign: 'center' },
});
