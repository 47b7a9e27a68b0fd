import { StyleSheet, View } from 'react-native';
import { Text, useTheme } from '../../ui';
import { maxBytes, textSize } from '../reply/setText';
import { langPack } from '../texts';

/** How long the text is that is being typed, and whether it is too long. */
export function TypingCounter({ text }: { text: string }) {
  const texts = langPack[useTheme().language];
  const { byte, letter } = textSize(text);
  const exceeded = byte > maxBytes;
  return (
    <View style={[styles.bar, exceeded && styles.exceeded]}>
      <Text style={[styles.text, exceeded && styles.warning]}>
        {`${byte}/${maxBytes}${texts.byte}(${exceeded ? texts.byteExceeded : letter + texts.letter})`}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { minHeight: 44, alignItems: 'center', justifyContent: 'center', paddingHorizontal: 8, backgroundColor: '#999' },
  exceeded: { backgroundColor: '#000' },
  text: { fontSize: 14, fontWeight: '600', textAlign: 'center', color: '#FFF' },
  warning: { color: '#FF0000' },
});
