import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { KeyboardRoom } from '../platform/keyboard';
import { AlertCard, type AlertButton } from './AlertCard';
import { type LayerHandle, openLayer } from './layers';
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

/** An alert that asks for one line of text, as a password. Only its buttons close it, or its screen's end. */
export function showPrompt(options: PromptOptions): void {
  const layer: LayerHandle = openLayer(
    { level: 'alert', dim: true, hasInput: true, closesWithScreen: true, onBack: () => undefined },
    <Prompt {...options} onClose={() => layer.close()} />,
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
