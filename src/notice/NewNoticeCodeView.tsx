import { ScrollView, StyleSheet, View } from 'react-native';
import { type HeaderOptions, ScreenBase } from '../shell';
import { Text } from '../ui';

/** The source of a notice's content, for administrators. */
export class NewNoticeCodeView extends ScreenBase<'NewNoticeCodeView'> {
  readonly screenName = 'NewNoticeCodeView';

  static override headerOptions(): HeaderOptions {
    return { title: 'HTML Code' };
  }

  render() {
    return (
      <View style={styles.page}>
        <View style={styles.box}>
          <ScrollView showsVerticalScrollIndicator={false} showsHorizontalScrollIndicator={false}>
            <Text style={styles.code}>{this.props.params.content}</Text>
          </ScrollView>
        </View>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, padding: 8, backgroundColor: '#FFF' },
  box: { flex: 1, padding: 8, borderRadius: 8, backgroundColor: '#EEE' },
  code: { fontSize: 16, lineHeight: 20, color: '#000' },
});
