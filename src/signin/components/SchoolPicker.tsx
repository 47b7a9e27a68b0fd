import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import type { LanguageCode } from '../../lib/languages';
import type { SchoolRow } from '../../platform/settings';
import type { RootState } from '../../shell';
import { grey, Portal, radius, space, Text, typography } from '../../ui';
import { langPack } from '../texts';

interface SchoolPickerProps {
  root: Pick<RootState, 'language' | 'themeColor' | 'screenWidth' | 'screenHeight'>;
  schools: SchoolRow[];
  schoolCode: string;
  visible: boolean;
  onChoose: (schoolCode: string) => void;
  onClose: () => void;
}

const border = 2;

/** The schools of an edition, in a window above the sign-in screen. */
export function SchoolPicker({ root, schools, schoolCode, visible, onChoose, onClose }: SchoolPickerProps) {
  const { language, themeColor, screenWidth, screenHeight } = root;
  const size = { width: (screenWidth * 2) / 3 + 2 * border, height: (screenHeight * 2) / 3 };
  const _renderSchoolListItem = (school: SchoolRow, index: number) => (
    <Row
      key={index}
      name={nameOf(school, language)}
      heading={school.schoolCode === '' ? themeColor : undefined}
      chosen={school.schoolCode !== '' && school.schoolCode === schoolCode}
      onPress={() => onChoose(school.schoolCode)}
    />
  );
  return (
    <Portal visible={visible} place="center" dim onPressOutside={onClose} onBack={onClose}>
      <View role="dialog" style={[styles.window, size, { borderColor: themeColor }]}>
        <Text role="heading" style={[styles.title, { backgroundColor: themeColor }]}>
          {langPack[language].pleaseChooseSchool}
        </Text>
        <ScrollView>{schools.map(_renderSchoolListItem)}</ScrollView>
      </View>
    </Portal>
  );
}

const nameOf = (school: SchoolRow, language: LanguageCode) => school[`${language}_name`];

interface RowProps {
  name: string;
  /** The colour of a heading; absent for a school. */
  heading: string | undefined;
  chosen: boolean;
  onPress: () => void;
}

function Row({ name, heading, chosen, onPress }: RowProps) {
  return (
    <Pressable
      role="button"
      aria-selected={chosen}
      onPress={onPress}
      style={({ pressed }) => [styles.row, (chosen || pressed) && styles.chosen]}
    >
      {heading ? (
        <Text style={[styles.heading, { color: heading }]}>{`<-- ${name} -->`}</Text>
      ) : (
        <Text style={styles.school}>{name}</Text>
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  window: { borderWidth: border, borderRadius: radius.m, overflow: 'hidden', backgroundColor: grey.white },
  title: { ...typography.heading, padding: space.m, textAlign: 'center', color: grey.white },
  row: {
    minHeight: 48,
    justifyContent: 'center',
    paddingVertical: space.m,
    paddingHorizontal: space.l,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: grey.line,
  },
  chosen: { backgroundColor: '#CCC' },
  school: { ...typography.body, color: '#000' },
  heading: { ...typography.small, fontWeight: '700', textAlign: 'center' },
});
