import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { KeyboardRoom } from '../platform/keyboard';
import { AlertCard, type AlertButton } from './AlertCard';
import { openQuestion } from './layers';
import { grey, radius, space } from './scale';
import { TextInput } from './TextInput';

export interface PromptButton extends Omit<AlertButton, 'onPress'> {
  onPress?: (typed: string) => void;
}

export interface PromptOptions {
  title: string;
  message?: string;
  buttons: PromptButton[];
  /** Masks what is typed. */
  secure?: boolean;
  value?: string;
  placeholder?: string;
}

/** A question that takes one line of text, as a password. Unanswered it ends like its "cancel" button. */
export function showPrompt(options: PromptOptions): void {
  const cancel = options.buttons.find(({ style }) => style === 'cancel');
  const close = openQuestion(
    { level: 'alert', dim: true, hasInput: true, onBack: () => undefined },
    <Prompt {...options} onClose={() => close()} />,
    () => cancel?.onPress?.(''),
  );
}

function Prompt({ title, message, buttons, secure = false, placeholder, ...rest }: PromptOptions & Closing) {
  const [typed, setTyped] = useState(rest.value ?? '');
  const choose = (button: PromptButton) => {
    if (rest.onClose()) button.onPress?.(typed);
  };
  return (
    <KeyboardRoom style={styles.room}>
      <AlertCard title={title} message={message} buttons={buttons} onChoose={choose}>
        <TextInput
          autoFocus
          aria-label={title}
          value={typed}
          onChangeText={setTyped}
          placeholder={placeholder}
          secureTextEntry={secure}
          autoCapitalize="none"
          autoCorrect={false}
          style={styles.input}
        />
      </AlertCard>
    </KeyboardRoom>
  );
}

interface Closing {
  onClose: () => boolean;
}

const styles = StyleSheet.create({
  room: { flex: 1, alignItems: 'center', justifyContent: 'center', pointerEvents: 'box-none' },
  input: {
    height: 46,
    marginHorizontal: space.xl,
    marginBottom: space.xl,
    paddingHorizontal: space.m,
    borderWidth: 1,
    borderColor: grey.faint,
    borderRadius: radius.m,
    fontSize: 16,
    color: grey.text,
  },
});
