import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { Glyph, grey, HeaderButton, Portal, radius, space, Text, touchSize, useTheme } from '../../../ui';
import { sicks } from '../../tables';
import { newLangPack } from '../texts';

interface SymptomListProps {
  chosen: readonly string[];
  onToggle: (sickId: string) => void;
  onDone: () => void;
}

/** All sick reasons, to be ticked. */
export function SymptomList({ chosen, onToggle, onDone }: SymptomListProps) {
  const { language, themeColor } = useTheme();
  const { chooseSymptom, done } = newLangPack[language];

  const _renderSicks = ({ sickId, sickName }: (typeof sicks)[number]) => {
    const isChosen = chosen.includes(sickId);
    return (
      <Pressable
        key={sickId}
        role="checkbox"
        aria-label={sickName[language]}
        aria-checked={isChosen}
        onPress={() => onToggle(sickId)}
        style={styles.row}
      >
        <Glyph name={isChosen ? 'checkbox' : 'square-outline'} size={22} color={isChosen ? themeColor : '#333'} />
        <Text style={styles.name}>{sickName[language]}</Text>
      </Pressable>
    );
  };

  return (
    <Portal enter="rise" dim dimColor="rgba(0,0,0,0.65)" closesWithScreen onBack={onDone}>
      <View role="dialog" aria-modal aria-label={chooseSymptom} style={styles.panel}>
        <View style={[styles.bar, { backgroundColor: themeColor }]}>
          <View style={styles.side} />
          <Text role="heading" style={styles.title}>
            {chooseSymptom}
          </Text>
          <View style={styles.side}>
            <HeaderButton label={done} onPress={onDone} />
          </View>
        </View>
        <ScrollView>{sicks.map(_renderSicks)}</ScrollView>
      </View>
    </Portal>
  );
}

const styles = StyleSheet.create({
  panel: {
    flex: 1,
    marginVertical: 100,
    marginHorizontal: 25,
    overflow: 'hidden',
    borderRadius: radius.m,
    backgroundColor: '#FFF',
  },
  bar: { flexDirection: 'row', alignItems: 'center' },
  side: { flex: 1, alignItems: 'flex-end' },
  title: { fontSize: 17, fontWeight: 'bold', color: '#FFF' },
  row: {
    minHeight: touchSize,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
    paddingVertical: space.s,
    paddingHorizontal: space.l,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: grey.line,
  },
  name: { flex: 1, fontSize: 16, lineHeight: 22, color: '#333' },
});
