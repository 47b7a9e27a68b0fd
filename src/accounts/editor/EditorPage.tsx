import { useRef } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { device } from '../../platform/device';
import type { RootState } from '../../shell';
import { Button, Field, focusNext, FormPage, grey, space, Text, type TextInputHandle, typography } from '../../ui';
import { type AccountFormField, type ButtonField, canResend, countdownText, type ViewName } from './forms';
import { editorPack } from './texts';

interface EditorPageProps {
  root: Pick<RootState, 'appIconTransparent' | 'language' | 'region' | 'screenWidth' | 'themeColor'>;
  view: ViewName;
  fields: Record<string, AccountFormField>;
  /** The seconds that the resend button shows. */
  countdown: number;
  /** Asked when a field's editing ends: false while the keyboard is meant to go. */
  passesFocusOn: () => boolean;
  onChangeText: (name: string, text: string) => void;
  onPress: (name: string) => void;
}

/** One of the password pages: the edition's icon, what the page is for, and its form. */
export function EditorPage({ root, view, fields, countdown, passesFocusOn, onChangeText, onPress }: EditorPageProps) {
  const _textfields = useRef<(TextInputHandle | null)[]>([]);
  const texts = editorPack[root.language];
  const { title, subtitle } = texts.newTitle[view];
  const regionLine = (texts as Partial<Record<`${RootState['region']}User`, string>>)[`${root.region}User`];
  const side = root.screenWidth / (device.isTablet ? 5 : 4);
  return (
    <FormPage sideMargin={root.screenWidth / (device.isTablet ? 4 : 8)}>
      <View style={styles.head}>
        <Image
          source={root.appIconTransparent}
          resizeMode="contain"
          aria-hidden
          style={{ width: side, height: side }}
        />
        {regionLine ? <Text style={styles.region}>{regionLine}</Text> : null}
        <Text role="heading" style={[styles.title, { color: root.themeColor }]}>
          {title}
        </Text>
        <Text style={styles.subtitle}>{subtitle}</Text>
      </View>
      {Object.entries(fields).map(([name, field], index) =>
        field.type === 'button' ? (
          <FormButton
            key={name}
            {...field}
            {...(name === 'resendVCode' && {
              value: field.value + countdownText(countdown),
              enabled: canResend(countdown),
            })}
            onPress={() => onPress(name)}
          />
        ) : (
          <Field
            key={name}
            ref={(input) => void (_textfields.current[index] = input)}
            label={field.header}
            hint={field.hints}
            placeholder={field.placeholder}
            value={field.value}
            onChangeText={(text) => onChangeText(name, text)}
            onBlur={() => field.value !== '' && passesFocusOn() && focusNext(_textfields.current[index + 1])}
            secureTextEntry={field.secureTextEntry}
            keyboardType={field.keyboardType}
            returnKeyType={field.keyboardType === 'number-pad' ? 'done' : 'next'}
            enablesReturnKeyAutomatically
            autoCapitalize="none"
            autoCorrect={false}
            frameStyle={styles.line}
            style={[styles.input, field.value === '' && styles.empty]}
          />
        ),
      )}
    </FormPage>
  );
}

function FormButton({ value, color, borderColor, enabled, onPress }: ButtonField & { onPress: () => void }) {
  return (
    <Button
      label={value}
      disabled={!enabled}
      onPress={onPress}
      style={[styles.button, enabled ? { backgroundColor: color, borderColor } : styles.inactive]}
      labelStyle={{ color: color === borderColor ? '#FFFFFF' : borderColor }}
    />
  );
}

const styles = StyleSheet.create({
  head: { alignItems: 'center', gap: space.xs },
  region: { ...typography.small, color: grey.soft, textAlign: 'center' },
  title: { fontSize: 24, lineHeight: 32, fontWeight: '700', textAlign: 'center' },
  subtitle: { ...typography.body, color: grey.soft, textAlign: 'center' },
  line: { minHeight: 40, height: 40 },
  input: { fontSize: 15, paddingVertical: 0 },
  // The longest placeholder fits a narrow phone.
  empty: { fontSize: 13 },
  button: { minHeight: 40, paddingHorizontal: space.s },
  inactive: { backgroundColor: 'lightgray', borderColor: 'lightgray' },
});
