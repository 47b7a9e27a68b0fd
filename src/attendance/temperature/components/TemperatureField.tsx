import { StyleSheet, View } from 'react-native';
import { system } from '../../../platform/system';
import { Field, type FieldProps, grey, Text, useTheme } from '../../../ui';
import { langPack } from '../texts';

/** Is given digits with at most one point. Returns what the field is to hold, or null to refuse the change. */
export type TypingRule = (text: string) => string | null;

interface TemperatureFieldProps {
  value: string;
  /** Without it the field is read-only. */
  typing?: { rule: TypingRule; onChange: (value: string) => void } | undefined;
  onFocus?: () => void;
  onBlur?: () => void;
  frameStyle?: FieldProps['frameStyle'];
}

/** A body temperature of up to four characters, with its unit. On iOS it empties itself when it takes the focus. */
export function TemperatureField({ value, typing, onFocus, onBlur, frameStyle }: TemperatureFieldProps) {
  const { temperature } = langPack[useTheme().language];
  const change = (typed: string) => {
    // The decimal key of many regions types a comma, that of Arabic ones U+066B.
    const text = typed.replace(/[,\u066b]/, '.');
    if (!typing || !/^\d*\.?\d*$/.test(text)) return;
    const taken = typing.rule(text);
    if (taken !== null) typing.onChange(taken);
  };
  return (
    <View style={styles.row}>
      <View style={styles.field}>
        <Field
          aria-label={temperature}
          value={value}
          editable={typing !== undefined}
          clearable={false}
          frameStyle={frameStyle}
          keyboardType="numeric"
          maxLength={4}
          returnKeyType="done"
          returnKeyLabel="Done"
          enablesReturnKeyAutomatically
          onChangeText={change}
          onFocus={() => {
            if (system.os === 'ios') typing?.onChange('');
            onFocus?.();
          }}
          onBlur={() => onBlur?.()}
        />
      </View>
      <Text style={styles.unit}>{'°C'}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  field: { flex: 1 },
  unit: { width: 39, fontSize: 16, color: grey.text, textAlign: 'center' },
});
