import { StyleSheet, View } from 'react-native';
import { Text } from '../../ui';
import type { HeaderOptions, ScreenNavigation } from '../contract';
import { ScreenBase } from '../ScreenBase';

/** Stands where a route's screen is still to be built, and says which. */
export class NotBuiltYet extends ScreenBase<'Blank'> {
  // Others would ask it for what only the real screen can do.
  readonly screenName = null;

  static override headerOptions(navigation: ScreenNavigation): HeaderOptions {
    return { title: navigation.routeName };
  }

  render() {
    return (
      <View style={styles.page}>
        <Text style={styles.name}>{this.navigation.routeName}</Text>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: '#FFF' },
  name: { fontSize: 17, color: '#666' },
});
