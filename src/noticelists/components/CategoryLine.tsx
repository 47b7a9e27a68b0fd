import { Pressable, StyleSheet, View } from 'react-native';
import type { LanguageCode } from '../../lib/languages';
import { Glyph, type GlyphName, grey, heardInParts, space, Text, touchSize, typography } from '../../ui';
import { buttonNames } from '../texts';

interface CategoryLineProps {
  name: string;
  /** Of the notice, for screen readers. */
  title: string;
  bookmarked: boolean;
  pinned: boolean;
  language: LanguageCode;
  onBookmark: () => void;
  onPin: () => void;
}

/** The notice's category, and the two marks that the member may set on it. A tap that misses them opens nothing. */
export function CategoryLine(props: CategoryLineProps) {
  const names = buttonNames[props.language];
  return (
    <Pressable {...heardInParts} onPress={nothing} style={styles.line}>
      <View accessible style={styles.name}>
        <Text numberOfLines={1} style={styles.nameText}>
          {props.name}
        </Text>
      </View>
      <Mark name="star" label={`${names.bookmark}: ${props.title}`} on={props.bookmarked} onPress={props.onBookmark} />
      <Mark name="pin" label={`${names.pin}: ${props.title}`} on={props.pinned} onPress={props.onPin} />
    </Pressable>
  );
}

const nothing = () => undefined;

interface MarkProps {
  name: GlyphName;
  label: string;
  on: boolean;
  onPress: () => void;
}

function Mark({ name, label, on, onPress }: MarkProps) {
  return (
    // The phones know no `aria-pressed`.
    <Pressable
      role="button"
      aria-label={label}
      aria-pressed={on}
      accessibilityState={{ selected: on }}
      onPress={onPress}
      style={styles.mark}
    >
      <Glyph name={name} size={20} color={on ? 'orange' : 'gray'} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', height: touchSize, marginBottom: -6, zIndex: 1 },
  name: { flexShrink: 1, marginRight: space.xs },
  nameText: { ...typography.small, color: grey.soft },
  mark: { width: touchSize, height: touchSize, alignItems: 'center', justifyContent: 'center' },
});
