import type { ReactNode } from 'react';
import { Pressable, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { fitInRow } from './textWidth';
import { useInsets } from './Portal';
import { grey, radius, shadow, space, tone, typography } from './scale';
import { Text } from './Text';
import { useTheme } from './theme';

export interface AlertButton {
  text: string;
  onPress?: () => void;
  style?: 'default' | 'cancel' | 'destructive';
}

type ButtonLook = Omit<AlertButton, 'onPress'>;

interface AlertCardProps<Button extends ButtonLook> {
  title: string;
  message?: string | undefined;
  buttons: Button[];
  onChoose: (button: Button) => void;
  /** Stands between the message and the buttons. */
  children?: ReactNode;
}

/** What an alert draws; callers take `showAlert` or `showPrompt`. */
export function AlertCard<Button extends ButtonLook>(props: AlertCardProps<Button>) {
  const { title, message, buttons, onChoose, children } = props;
  const { darkTintColor } = useTheme();
  const window = useWindowDimensions();
  const insets = useInsets();
  const width = Math.min(window.width - 2 * space.xxl, 340);
  const beside = fitInRow(
    buttons.map(({ text }) => text),
    { width, fontSize: typography.body.fontSize, padding: space.m },
  );
  const color = { default: darkTintColor, cancel: grey.soft, destructive: tone.error };
  return (
    <View
      role="alertdialog"
      aria-modal
      aria-label={title}
      style={[styles.card, { width, maxHeight: window.height - insets.top - insets.bottom - 4 * space.xl }]}
    >
      <ScrollView style={styles.scroll} contentContainerStyle={styles.texts} alwaysBounceVertical={false}>
        {title !== '' && <Text style={styles.title}>{title}</Text>}
        {message ? <Text style={[styles.message, message.length > longMessage && styles.long]}>{message}</Text> : null}
      </ScrollView>
      {children}
      <View style={beside && styles.row}>
        {buttons.map((button, index) => (
          <Pressable
            key={index}
            role="button"
            aria-label={button.text}
            onPress={() => onChoose(button)}
            style={({ pressed }) => [
              styles.button,
              beside && styles.beside,
              beside && index > 0 && styles.dividedAtLeft,
              pressed && styles.pressed,
            ]}
          >
            <Text style={[styles.label, { color: color[button.style ?? 'default'] }]}>{button.text}</Text>
          </Pressable>
        ))}
      </View>
    </View>
  );
}

/** From here on a message is read as a text: it starts at the left. */
const longMessage = 160;

const styles = StyleSheet.create({
  card: { backgroundColor: grey.white, borderRadius: radius.l, overflow: 'hidden', ...shadow.floating },
  scroll: { flexGrow: 0, flexShrink: 1 },
  texts: { paddingHorizontal: space.xl, paddingVertical: space.xl, gap: space.s },
  title: { ...typography.heading, color: grey.text, textAlign: 'center' },
  message: { ...typography.body, color: grey.text, textAlign: 'center' },
  long: { textAlign: 'left' },
  row: { flexDirection: 'row' },
  button: {
    minHeight: 50,
    paddingHorizontal: space.m,
    paddingVertical: space.m,
    alignItems: 'center',
    justifyContent: 'center',
    borderColor: grey.line,
    borderTopWidth: StyleSheet.hairlineWidth,
  },
  beside: { flex: 1 },
  dividedAtLeft: { borderLeftWidth: StyleSheet.hairlineWidth },
  pressed: { backgroundColor: grey.fill },
  label: { ...typography.body, fontWeight: '700', textAlign: 'center' },
});
