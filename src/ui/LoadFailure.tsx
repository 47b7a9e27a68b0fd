import { StyleSheet, View } from 'react-native';
import { Button } from './Button';
import { Glyph } from './Glyph';
import { grey, space, typography } from './scale';
import { Text } from './Text';
import { uiTexts } from './texts';
import { useTheme } from './theme';

interface LoadFailureProps {
  what: 'page' | 'list' | 'photo' | 'file';
  onRetry: () => void;
  /** It stands on black. */
  dark?: boolean;
}

/** Fills the place of something that couldn't be loaded. Only its button takes touches. */
export function LoadFailure({ what, onRetry, dark = false }: LoadFailureProps) {
  const { notLoaded, tryAgain } = uiTexts[useTheme().language];
  return (
    <View style={styles.place}>
      <View accessible style={styles.message}>
        <Glyph name="cloud-offline-outline" size={48} color={grey.faint} />
        <Text style={[styles.sentence, dark && styles.light]}>{notLoaded[what]}</Text>
      </View>
      <Button label={tryAgain} onPress={onRetry} />
    </View>
  );
}

const styles = StyleSheet.create({
  place: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: space.l,
    padding: space.xl,
    pointerEvents: 'box-none',
  },
  message: { alignItems: 'center', gap: space.l, pointerEvents: 'none' },
  sentence: { ...typography.body, color: grey.soft, textAlign: 'center' },
  light: { color: grey.line },
});
