import { StyleSheet } from 'react-native';
import { FilterBar, FilterButton, useTheme } from '../../../ui';
import { type Directory, labelsOf, levelOf, type StaffPicker } from '../directoryChain';

interface StaffFiltersProps {
  directory: Directory;
  onPress: (picker: StaffPicker) => void;
}

/** Year, level, and as far as the level needs them grade or class, and pupil. */
export function StaffFilters({ directory, onPress }: StaffFiltersProps) {
  const { language } = useTheme();
  const level = levelOf(directory);
  const button = (picker: StaffPicker) => {
    const label = directory.years.length > 0 && labelsOf(directory, picker, language)[directory.chosen[picker]];
    return <FilterButton label={label || ''} onPress={() => onPress(picker)} />;
  };
  return (
    <>
      <FilterBar style={styles.row}>
        {button('year')}
        {button('type')}
        {level !== 'school' && button('typeList')}
      </FilterBar>
      {level === 'student' && <FilterBar style={styles.row}>{button('student')}</FilterBar>}
    </>
  );
}

const styles = StyleSheet.create({ row: { height: 50, gap: 10 } });
