/*
 * Shows a notice's place in the list as a small coloured badge that can be pressed by itself. The
 * frame around it is as wide as a touch target, so the finger has more room than the badge takes
 * up.
 */
import { Pressable, StyleSheet } from 'react-native';
import { Text, touchSize, typography } from '../../ui';
import { colors } from '../statusLooks';

interface NumberBadgeProps {
  number: number;
  unread: boolean;
  /** For screen readers. */
  label: string;
  onPress: () => void;
}

/** The notice's number in the list, red until it has been read. */
export function NumberBadge({ number, unread, label, onPress }: NumberBadgeProps) {
  return (
    <Pressable role="button" aria-label={label} onPress={onPress} style={styles.frame}>
      <Text style={[styles.badge, unread && styles.unread]}>{number}</Text>
    </Pressable>
  );
}

/**
 * A height of 24 with a radius of 12 makes a circle while the number fits the minimum width; a
 * longer one stretches it to a pill.
 */
const styles = StyleSheet.create({
  frame: { width: touchSize, alignItems: 'center', paddingTop: 11 },
  badge: {
    ...typography.tiny,
    lineHeight: 24,
    minWidth: 24,
    height: 24,
    paddingHorizontal: 3,
    borderRadius: 12,
    overflow: 'hidden',
    textAlign: 'center',
    fontWeight: '700',
    color: '#FFF',
    backgroundColor: colors.done,
  },
  unread: { backgroundColor: colors.missed },
});
