import { StyleSheet } from 'react-native';
import { Button, type ButtonProps, space, useTheme } from '../../ui';
import { wizardPack } from '../texts';

type StepButtonProps = Pick<ButtonProps, 'onPress' | 'disabled'> & { label?: string };

/** What a step is there for; "Continue" unless it has another label. */
export function ContinueButton({ label, disabled, onPress }: StepButtonProps) {
  const { language } = useTheme();
  return (
    <Button
      label={label ?? wizardPack[language].continue}
      disabled={disabled}
      onPress={onPress}
      style={disabled && styles.inactive}
      labelStyle={disabled && styles.faint}
    />
  );
}

/** Grey words beneath it; "Back" unless it has another label. A `faint` one looks disabled, but acts. */
export function PlainButton({ label, disabled, faint = disabled, onPress }: StepButtonProps & { faint?: boolean }) {
  const { language } = useTheme();
  return (
    <Button
      label={label ?? wizardPack[language].back}
      kind="quiet"
      color="#666"
      disabled={disabled}
      onPress={onPress}
      style={styles.plain}
      labelStyle={[styles.plainLabel, faint && styles.faint]}
    />
  );
}

/** Asks for the code again, once the seconds have run out. */
export function ResendButton({ timeLeft, onPress }: { timeLeft: number; onPress: () => void }) {
  const { resendVcode, second } = wizardPack[useTheme().language];
  const label = timeLeft > 0 ? `${resendVcode}(${timeLeft}${second})` : resendVcode;
  return <PlainButton label={label} disabled={timeLeft > 0} onPress={onPress} />;
}

const styles = StyleSheet.create({
  inactive: { backgroundColor: '#EEE', borderColor: '#EEE' },
  faint: { color: '#CCC' },
  plain: { marginTop: -space.s, paddingHorizontal: 0 },
  plainLabel: { fontWeight: '400' },
});
