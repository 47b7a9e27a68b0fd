/*
 * Lays out the filter buttons and labels each with its current choice. It keeps no state: the
 * filters and the open picker come from the caller, and a press goes back to it.
 */
import { StyleSheet } from 'react-native';
import { FilterBar, FilterButton, useTheme } from '../../ui';
import { nameOf } from '../choices';
import { choicesOf, type Filters, type Level, levelsOf } from './filters';
import { langPack } from './texts';

export type Picker = 'mode' | Level;

interface VideoFiltersProps {
  filters: Filters;
  isStaff: boolean;
  /** The one whose sheet is open. */
  picker: Picker | '';
  onPress: (picker: Picker) => void;
}

/**
 * The text keys for a filter that has nothing to choose from.
 */
const withoutChoices = { year: 'noYear', grade: 'noGrade', class: 'noClass', student: 'noStudent' } as const;

/** Mode and year in one row; grade, class and pupil in a second. */
export function VideoFilters({ filters, isStaff, picker, onPress }: VideoFiltersProps) {
  const texts = langPack[useTheme().language];
  // The order matters, as the first two go into the first row and the rest into the second.
  const pickers: Picker[] = ['mode', ...levelsOf(filters.mode, isStaff)];

  function labelOf(one: Picker): string {
    if (one === 'mode') return texts[`${filters.mode}Album`];
    const choices = choicesOf(one, filters);
    // The level also names the field of its chosen id: `grade` reads `gradeId`.
    return choices.length === 0 ? texts[withoutChoices[one]] : nameOf(choices, filters[`${one}Id`]);
  }

  // While a sheet is open, the other buttons of its row turn invisible but keep their place; a row
  // without that picker stays as it is.
  const bar = (row: Picker[], isFirst: boolean) => (
    <FilterBar joined={!isFirst}>
      {row.map((one) => (
        <FilterButton
          key={one}
          wide={row.length < 3}
          singleLine
          label={labelOf(one)}
          onPress={() => onPress(one)}
          style={picker !== '' && picker !== one && row.includes(picker) && styles.hidden}
        />
      ))}
    </FilterBar>
  );

  return (
    <>
      {bar(pickers.slice(0, 2), true)}
      {pickers.length > 2 && bar(pickers.slice(2), false)}
    </>
  );
}

const styles = StyleSheet.create({ hidden: { opacity: 0 } });
