import type { Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import { codeLength } from '../../lib/emailRule';
import { grey, radius, space, Text, TextInput, type TextInputHandle, useTheme } from '../../ui';
import { wizardPack } from '../texts';

interface CodeFieldProps {
  ref?: Ref<TextInputHandle>;
  value: string;
  onChange: (code: string) => void;
  /** Gets the code without the spaces around it, as `onChange` has just before. */
  onEndEditing?: (code: string) => void;
}

/** A verification code in six boxes. One invisible input lies over them; the focus or a tap starts the code anew. */
export function CodeField({ ref, value, onChange, onEndEditing }: CodeFieldProps) {
  const { language } = useTheme();
  const startAnew = () => onChange('');
  const endEditing = () => {
    onChange(value.trim());
    onEndEditing?.(value.trim());
  };
  return (
    <View>
      <View testID="code-boxes" aria-hidden style={styles.row}>
        {Array.from({ length: codeLength }, (_, index) => (
          <View key={index} style={styles.box}>
            <Text style={[styles.character, index === value.length && styles.caret]}>
              {index === value.length ? '|' : value[index]}
            </Text>
          </View>
        ))}
      </View>
      <TextInput
        ref={ref}
        aria-label={wizardPack[language].vcode}
        value={value}
        onChangeText={(text) => onChange(text.slice(0, codeLength))}
        onFocus={startAnew}
        // A tap on an input that has the focus already: phones report the first, browsers the second. Neither comes
        // when the finger scrolls the page.
        onPress={startAnew}
        onPointerUp={startAnew}
        onBlur={endEditing}
        keyboardType="number-pad"
        returnKeyType="done"
        autoComplete="off"
        autoCorrect={false}
        importantForAutofill="no"
        caretHidden
        style={styles.input}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'space-between', gap: space.xs },
  box: {
    width: 50,
    height: 52,
    flexShrink: 1,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: '#CCC',
    borderRadius: radius.s,
  },
  character: { fontSize: 24, color: '#000' },
  caret: { color: grey.disabled },
  // iOS gives no touches to a view whose opacity is below 0.01.
  input: { ...StyleSheet.absoluteFill, opacity: 0.02, color: 'transparent', fontSize: 16 },
});
