import { Image, Pressable, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { grey, IconButton, Portal, radius, space, Text, useTheme } from '../../ui';
import type { Picture } from '../../ui/pictures';
import { bindPack } from '../texts';

export interface Choice<Value> {
  title: string;
  value: Value;
  /** Stands in place of the title. */
  picture?: Picture | undefined;
}

interface ChoicePanelProps<Value> {
  choices: Choice<Value>[];
  onChoose: (value: Value) => void;
  /** Also after a choice. */
  onClose: () => void;
}

const cell = 150;

/** One choice of a few, over the dimmed screen: titles in rows, or pictures in two columns. */
export function ChoicePanel<Value>({ choices, onChoose, onClose }: ChoicePanelProps<Value>) {
  const { themeColor, language } = useTheme();
  const { width, height } = useWindowDimensions();
  const size = { width: choices[0]?.picture ? 2 * cell : width / 2, maxHeight: (height * 2) / 3 };
  const choose = (value: Value) => {
    onChoose(value);
    onClose();
  };
  return (
    <Portal onBack={onClose} closesWithScreen>
      <View style={styles.dim}>
        <View role="dialog" aria-modal style={[styles.panel, size]}>
          <View style={[styles.bar, { backgroundColor: themeColor }]}>
            <IconButton name="close" label={bindPack[language].close} color={grey.white} onPress={onClose} />
          </View>
          <ScrollView contentContainerStyle={styles.choices}>
            {choices.map(({ title, value, picture }) => (
              <Pressable
                key={title}
                role="button"
                aria-label={title}
                onPress={() => choose(value)}
                style={({ pressed }) => [styles.choice, picture ? styles.cell : styles.row, pressed && styles.pressed]}
              >
                {picture ? (
                  <Image source={picture} resizeMode="contain" style={styles.picture} />
                ) : (
                  <Text style={styles.title}>{title}</Text>
                )}
              </Pressable>
            ))}
          </ScrollView>
        </View>
      </View>
    </Portal>
  );
}

const styles = StyleSheet.create({
  dim: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgba(0, 0, 0, 0.25)' },
  panel: { overflow: 'hidden', borderRadius: radius.m, backgroundColor: grey.white },
  bar: { alignItems: 'flex-end' },
  choices: { flexDirection: 'row', flexWrap: 'wrap' },
  choice: { alignItems: 'center', justifyContent: 'center' },
  row: {
    width: '100%',
    minHeight: 48,
    padding: space.s,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: grey.line,
  },
  cell: { width: '50%', height: cell },
  pressed: { backgroundColor: grey.fill },
  picture: { width: 120, height: 120, backgroundColor: '#DDD', borderRadius: radius.m },
  title: { fontSize: 18, color: '#000', textAlign: 'center' },
});
