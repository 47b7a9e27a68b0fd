import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type { RootState } from '../../shell';
import {
  Button,
  ChoiceBox,
  Field,
  focusNext,
  PasswordField,
  space,
  Text,
  type TextInputHandle,
  TextLink,
  tone,
  typography,
} from '../../ui';
import { regionsOf } from '../choices';
import type { SignInForm } from '../signInRequest';
import { langPack } from '../texts';

interface LoginFormProps {
  root: Pick<RootState, 'appType' | 'language' | 'themeColor' | 'screenWidth'>;
  form: SignInForm;
  onChange: (change: Partial<SignInForm>) => void;
  onChooseSchool: () => void;
  onForgotPassword: () => void;
  onLogin: () => void;
  /** The form is on its way as it stands. */
  isSending: boolean;
}

/** Account, school and password, as far as the edition asks for them. */
export function LoginForm(props: LoginFormProps) {
  const { root, form, onChange, onChooseSchool, onForgotPassword, onLogin, isSending } = props;
  const password = useRef<TextInputHandle>(null);
  const texts = langPack[root.language];
  const { userName, userPassword, schoolCode } = form;
  const hasSchools = regionsOf(root.appType).length === 0;
  // The English placeholder is too long for a narrow phone.
  const smallPlaceholder = root.screenWidth < 375 && styles.small;
  const complete = userName.trim() !== '' && userPassword.trim() !== '';

  const endUserName = () => {
    const trimmed = userName.trim();
    if (trimmed !== userName) onChange({ userName: trimmed });
    if (trimmed && !userPassword) focusNext(password.current);
  };

  return (
    <>
      <View style={styles.row}>
        <View style={styles.account}>
          <Field
            label={texts.account}
            placeholder={hasSchools ? undefined : texts.placeholder.userAccPassport}
            value={userName}
            onChangeText={(text) => onChange({ userName: text })}
            onBlur={endUserName}
            keyboardType="email-address"
            returnKeyType="next"
            autoCapitalize="none"
            autoComplete="off"
            autoCorrect={false}
            style={hasSchools ? styles.narrow : !userName && smallPlaceholder}
          />
        </View>
        {hasSchools && (
          <>
            <Text style={styles.at}>@</Text>
            <ChoiceBox
              value={schoolCode || texts.selectSchool}
              empty={!schoolCode}
              compact
              onPress={onChooseSchool}
              style={styles.school}
            />
          </>
        )}
      </View>
      <View style={styles.password}>
        <PasswordField
          ref={password}
          label={texts.password}
          placeholder={hasSchools ? undefined : texts.placeholder.userAccPassword}
          value={userPassword}
          onChangeText={(text) => onChange({ userPassword: text })}
          onBlur={() => onChange({ userPassword: userPassword.trim() })}
          returnKeyType="done"
          style={!userPassword && smallPlaceholder}
        />
        <TextLink text={texts.forgotPW} color={tone.warning} onPress={onForgotPassword} style={styles.forgot} />
      </View>
      <Button
        label={texts.login}
        disabled={!complete}
        busy={isSending}
        onPress={onLogin}
        style={!complete && styles.idle}
        labelStyle={!complete && styles.idleLabel}
      />
    </>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-end', gap: space.s },
  account: { flex: 1 },
  // A long name shows as far as it can: it reaches into the free edge of the button that empties the field.
  narrow: { paddingLeft: space.s, paddingRight: 0, marginRight: -10, fontSize: 14 },
  small: { fontSize: 14 },
  at: { ...typography.heading, lineHeight: 46 },
  school: { flex: 1.1 },
  password: { gap: space.s },
  forgot: { alignSelf: 'flex-end' },
  idle: { backgroundColor: '#999', borderColor: '#999' },
  idleLabel: { color: '#DDD' },
});
