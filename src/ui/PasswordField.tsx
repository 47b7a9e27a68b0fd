import { Keyboard } from 'react-native';
import { Field, type FieldProps } from './Field';
import { IconButton } from './IconButton';
import { grey } from './scale';
import { useTheme } from './theme';
import { uiTexts } from './texts';

/** It takes no `keyboardType`: Android shows the password in the clear when a field asks for the e-mail keyboard. */
interface PasswordFieldProps extends Omit<FieldProps, 'secureTextEntry' | 'right' | 'keyboardType'> {
  hidden?: boolean;
  /** Offers to show and hide what was typed; without it the text stays masked. */
  onToggleHidden?: () => void;
  /** The eye's colour while the text shows. */
  eyeColor?: string;
}

/** A field for a password. */
export function PasswordField({ hidden = true, onToggleHidden, eyeColor = '#56C244', ...field }: PasswordFieldProps) {
  const { language } = useTheme();
  const texts = uiTexts[language];
  const toggle = onToggleHidden && (
    <IconButton
      name={hidden ? 'eye-off' : 'eye'}
      label={hidden ? texts.showPassword : texts.hidePassword}
      size={22}
      color={hidden ? grey.faint : eyeColor}
      onPress={() => {
        Keyboard.dismiss();
        onToggleHidden();
      }}
    />
  );
  return (
    <Field
      autoCapitalize="none"
      autoCorrect={false}
      autoComplete="off"
      clearable={!onToggleHidden}
      {...field}
      secureTextEntry={hidden}
      right={toggle}
    />
  );
}
