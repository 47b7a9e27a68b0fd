import type { RefObject } from 'react';
import { useWindowDimensions } from 'react-native';
import { type TextInputHandle, useTheme } from '../../ui';
import { checkEmailPhone } from '../emailPhone';
import { wizardPack } from '../texts';
import { StepField } from './StepField';

interface EmailPhoneFieldProps {
  ref: RefObject<TextInputHandle | null>;
  value: string;
  onChange: (emailPhone: string) => void;
  /** Editing has ended on something typed: gets what is wrong with it, or an empty text. */
  onChecked: (problem: string, byReturnKey: boolean) => void;
}

/** An e-mail address or a phone number. When editing ends it loses its spaces, and an invalid one is taken out. */
export function EmailPhoneField({ ref, value, onChange, onChecked }: EmailPhoneFieldProps) {
  const { language } = useTheme();
  const texts = wizardPack[language];
  const { width } = useWindowDimensions();
  const endEditing = (byReturnKey: boolean) => {
    const { value: cleaned, problem } = checkEmailPhone(value);
    onChange(problem ? '' : cleaned);
    if (cleaned !== '') onChecked(problem ? texts[problem] : '', byReturnKey);
  };
  return (
    <StepField
      ref={ref}
      placeholder={texts.emailPhone}
      value={value}
      onChangeText={onChange}
      onEnd={endEditing}
      keyboardType="email-address"
      returnKeyType="done"
      autoCapitalize="none"
      autoComplete="off"
      autoCorrect={false}
      // The long English placeholder has to fit a narrow phone.
      style={value === '' && language === 'english' && { fontSize: Math.min(16, Math.floor(width / 26)) }}
    />
  );
}
