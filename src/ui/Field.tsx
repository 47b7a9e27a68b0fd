import { useState, type ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { IconButton } from './IconButton';
import { grey, radius, space, tone, typography } from './scale';
import { useIsSending } from './sending';
import { Text } from './Text';
import { TextInput, type TextInputProps } from './TextInput';
import { useTheme } from './theme';
import { uiTexts } from './texts';

export interface FieldProps extends TextInputProps {
  /** Stands above the field. */
  label?: string;
  /** A note between label and field. */
  hint?: string;
  /** What is wrong with the entry. */
  error?: string;
  /** Offers to empty the field while it holds something. */
  clearable?: boolean;
  /** Stands inside the field at its right end. */
  right?: ReactNode;
  /** Of the border around the input. */
  frameStyle?: StyleProp<ViewStyle>;
}

/** One line of a form: a label, the text that the person types, and what is wrong with it. */
export function Field({ label, hint, error, clearable = true, right, frameStyle, style, ...input }: FieldProps) {
  const { themeColor, language } = useTheme();
  const [focused, setFocused] = useState(false);
  const isSending = useIsSending();
  const editable = input.editable !== false && !isSending;
  return (
    <View style={styles.field}>
      {label ? <Text style={styles.label}>{label}</Text> : null}
      {hint ? <Text style={styles.hint}>{hint}</Text> : null}
      <View
        style={[
          styles.frame,
          !editable && styles.fixed,
          frameStyle,
          focused && { borderColor: themeColor },
          error ? styles.wrong : null,
        ]}
      >
        <TextInput
          aria-label={label || input.placeholder}
          {...input}
          onFocus={(event) => {
            setFocused(true);
            input.onFocus?.(event);
          }}
          onBlur={(event) => {
            setFocused(false);
            input.onBlur?.(event);
          }}
          style={[styles.input, style]}
        />
        {clearable && editable && input.value ? (
          <IconButton
            name="close-circle"
            label={uiTexts[language].clear}
            size={18}
            color={grey.faint}
            onPress={() => input.onChangeText?.('')}
          />
        ) : null}
        {right}
      </View>
      {error ? (
        <Text role="alert" style={styles.error}>
          {error}
        </Text>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  field: { alignSelf: 'stretch', gap: space.xs },
  label: { ...typography.small, fontWeight: '700', color: grey.soft },
  hint: { ...typography.small, color: grey.soft },
  frame: {
    minHeight: 46,
    flexDirection: 'row',
    alignItems: 'center',
    borderWidth: 1,
    borderColor: grey.faint,
    borderRadius: radius.m,
    backgroundColor: grey.white,
  },
  fixed: { backgroundColor: grey.fill, borderColor: grey.line },
  wrong: { borderColor: tone.error },
  input: { flex: 1, minWidth: 0, alignSelf: 'stretch', paddingHorizontal: space.m, fontSize: 16, color: grey.text },
  error: { ...typography.small, color: tone.error },
});
