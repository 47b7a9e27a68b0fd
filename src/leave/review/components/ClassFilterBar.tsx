import { FilterBar, FilterButton, showActionSheet, useTheme } from '../../../ui';
import type { Directory } from '../lookUps';
import { type ClassFilter, classesOf, classTitle } from '../rules';
import { newLangPack } from '../texts';

interface ClassFilterBarProps {
  filter: ClassFilter;
  directory: Directory;
  onChoose: (filter: ClassFilter) => void;
}

export function ClassFilterBar({ filter: { selectedGrade, selectedClass }, directory, onChoose }: ClassFilterBarProps) {
  const { pleaseChoose, cancel, allGrades, allClasses } = newLangPack[useTheme().language];
  const grades = directory.gradeSource;
  const classes = classesOf(selectedGrade, directory.classSource);
  const _getGradeList = () => [allGrades.title, ...grades.map(({ title }) => title), cancel];
  const _getClassList = () => [allClasses.title, ...classes.map(classTitle), cancel];

  /** `filterAt` is given the position among the rows: -1 for "all". */
  const ask = (options: string[], filterAt: (row: number) => ClassFilter) => {
    const cancelIndex = options.length - 1;
    const choose = (index: number) => index === cancelIndex || onChoose(filterAt(index - 1));
    showActionSheet({ title: pleaseChoose, options, cancelIndex, onChoose: choose });
  };

  return (
    <FilterBar>
      <FilterButton
        wide
        label={selectedGrade?.title ?? allGrades.title}
        onPress={() => ask(_getGradeList(), (row) => ({ selectedGrade: grades[row] ?? null, selectedClass: null }))}
      />
      <FilterButton
        wide
        label={selectedClass ? classTitle(selectedClass) : allClasses.title}
        onPress={() => ask(_getClassList(), (row) => ({ selectedGrade, selectedClass: classes[row] ?? null }))}
      />
    </FilterBar>
  );
}
