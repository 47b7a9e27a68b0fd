import { type ComponentProps, type RefObject, useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { grey, PasswordField, space, Text, type TextInputHandle, useTheme } from '../../ui';
import { StepField } from '../../wizard';
import { splitPassport } from '../family';
import { bind3Pack, bindPack } from '../texts';

interface AccountFieldsProps {
  /** Account code, "@" and school code. */
  passport: string;
  password: string;
  onChangePassport: (passport: string) => void;
  onChangePassword: (password: string) => void;
  focus: (field: RefObject<TextInputHandle | null>) => void;
  /** Editing has ended with all three filled. */
  onComplete: () => void;
}

const withoutSpaces = (code: string) => code.replaceAll(' ', '');

/** A school account and its password. The return key leads from one field on to the next. */
export function AccountFields({
  passport,
  password,
  onChangePassport,
  onChangePassword,
  focus,
  onComplete,
}: AccountFieldsProps) {
  const { language, themeColor } = useTheme();
  const [hidePassword, setHidePassword] = useState(true);
  const schoolField = useRef<TextInputHandle>(null);
  const passwordField = useRef<TextInputHandle>(null);
  const [userCode, schoolCode] = splitPassport(passport);

  // The end of editing may come before the text that was typed last is rendered.
  const typed = useRef(passport);
  useEffect(() => {
    typed.current = passport;
  });
  const setUserCode = (code: string) => onChangePassport(`${code.toLowerCase()}@${schoolCode}`);
  const setSchoolCode = (code: string) => onChangePassport(`${userCode}@${code.toLowerCase()}`);

  /** An "@" leads on to the school code, with what follows it. */
  const typeUserCode = (text: string) => {
    const [code, rest] = splitPassport(text);
    if (!text.includes('@')) return setUserCode(text);
    typed.current = `${code}@${rest || schoolCode}`.toLowerCase();
    onChangePassport(typed.current);
    // At once: the next letter is meant for that field.
    focus(schoolField);
  };
  const endUserCode = (byReturnKey: boolean) => {
    const [code, rest] = splitPassport(typed.current);
    onChangePassport(`${withoutSpaces(code)}@${rest}`.toLowerCase());
    if (!byReturnKey) return;
    if (withoutSpaces(userCode) && !schoolCode) focus(schoolField);
    else if (!password) focus(passwordField);
  };
  const endSchoolCode = (byReturnKey: boolean) => {
    setSchoolCode(withoutSpaces(schoolCode));
    if (byReturnKey && userCode && withoutSpaces(schoolCode)) focus(passwordField);
  };
  const endPassword = () => {
    onChangePassword(password.trim());
    if (userCode && schoolCode && password.trim()) onComplete();
  };

  const texts = bind3Pack[language];
  return (
    <>
      <View style={styles.row}>
        <CodeInput placeholder={texts.userCode} value={userCode} onChangeText={typeUserCode} onEnd={endUserCode} />
        <Text aria-hidden style={styles.at}>
          @
        </Text>
        <CodeInput
          ref={schoolField}
          placeholder={texts.schoolCode}
          value={schoolCode}
          onChangeText={setSchoolCode}
          onEnd={endSchoolCode}
        />
      </View>
      <PasswordField
        ref={passwordField}
        placeholder={bindPack[language].password}
        value={password}
        onChangeText={onChangePassword}
        onBlur={endPassword}
        returnKeyType="done"
        hidden={hidePassword}
        onToggleHidden={() => setHidePassword(!hidePassword)}
        eyeColor={themeColor}
        style={styles.input}
      />
    </>
  );
}

const CodeInput = (field: ComponentProps<typeof StepField>) => (
  <View style={styles.half}>
    <StepField
      {...field}
      keyboardType="email-address"
      returnKeyType="done"
      autoCapitalize="none"
      autoComplete="off"
      autoCorrect={false}
      style={styles.input}
    />
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space.xs },
  half: { flex: 1 },
  at: { fontSize: 16, color: grey.soft },
  // Two fields and their clear buttons share the width of a narrow phone.
  input: { fontSize: 15, paddingHorizontal: 0, paddingLeft: space.s },
});
