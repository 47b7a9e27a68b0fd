import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button, grey, space, useIsSending, useTheme } from '../../ui';
import type { NoticeDetail } from '../records';
import { type FooterButton, footerButton } from '../standing';
import { langPack } from '../texts';

interface FooterProps {
  notice: NoticeDetail;
  preview: boolean;
  editing: boolean;
  /** Today as "2026-01-14". */
  today: string;
  /** The reply can be sent as it is. */
  ready: boolean;
  onSign: () => void;
  onPay: (notice: NoticeDetail) => void;
  /** Gives up the change of a signed reply. */
  onCancel: () => void;
}

/** The one thing to do with the notice, always in reach of the thumb. */
export const Footer = memo(function Footer({ notice, ready, onSign, onPay, onCancel, ...page }: FooterProps) {
  const { language, themeColor } = useTheme();
  const isSending = useIsSending();
  const { signButton, cancel } = langPack[language];
  const button = footerButton(notice, page);
  if (!button) return null;

  const send = ready ? onSign : undefined;
  const steps: Partial<Record<FooterButton, () => void>> = { signNow: send, done: send, payNow: () => onPay(notice) };
  const step = steps[button];
  const color = step ? themeColor : '#CCC';
  return (
    <View style={styles.footer}>
      <Button
        label={signButton[button]}
        disabled={!step || isSending}
        onPress={() => step?.()}
        style={[styles.button, { backgroundColor: color, borderColor: color }]}
      />
      {button === 'done' && (
        <Button label={cancel} color="#999" disabled={isSending} onPress={onCancel} style={styles.button} />
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  footer: {
    gap: space.s,
    padding: space.s,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: grey.line,
    backgroundColor: grey.white,
  },
  button: { minHeight: 48, borderRadius: 24 },
});
