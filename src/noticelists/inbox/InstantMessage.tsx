/*
 * Lays a dimmed layer with a framed dialog over its parent. The title bar stays in place while a
 * long body scrolls beneath it, and addresses in the body can be tapped.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { grey, IconButton, radius, space, Text, touchSize, typography, useTheme } from '../../ui';
import { LinkedText } from './LinkedText';
import { spokenTexts } from './texts';

interface InstantMessageProps {
  title: string;
  body: string;
  /**
   * There is no open flag in here: the owner must stop rendering the dialog, as the inbox does by
   * emptying title and body.
   */
  onClose: () => void;
}

/** A message from the school, over the inbox. The header stays usable. */
export function InstantMessage({ title, body, onClose }: InstantMessageProps) {
  const { themeColor, language } = useTheme();
  return (
    <View style={styles.dim}>
      <View role="dialog" aria-modal aria-label={title} style={[styles.panel, { borderColor: themeColor }]}>
        <View style={[styles.bar, { backgroundColor: themeColor }]}>
          <Text role="heading" style={styles.title}>
            {title}
          </Text>
          <IconButton name="close" label={spokenTexts[language].close} color={grey.white} onPress={onClose} />
        </View>
        <ScrollView contentContainerStyle={styles.content}>
          <LinkedText text={body} style={styles.body} />
        </ScrollView>
      </View>
    </View>
  );
}

/**
 * The dim layer fills its parent, so it must be rendered inside the view it covers. Its padding
 * sizes the panel: a parent 600 high leaves 600 - 2 × 110 = 380.
 */
const styles = StyleSheet.create({
  dim: { ...StyleSheet.absoluteFill, paddingVertical: 110, paddingHorizontal: 30, backgroundColor: 'rgba(0,0,0,0.65)' },
  panel: { flex: 1, overflow: 'hidden', borderWidth: 4, borderRadius: radius.m, backgroundColor: grey.white },
  bar: { flexDirection: 'row', alignItems: 'center', paddingLeft: touchSize },
  title: { ...typography.heading, flex: 1, paddingVertical: space.s, color: grey.white, textAlign: 'center' },
  content: { padding: space.l },
  body: { fontSize: 16, lineHeight: 24, color: grey.text },
});
