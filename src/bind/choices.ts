import type { LanguageCode } from '../lib/languages';
import { memberPictures } from '../ui/pictures';
import type { Choice } from './components/ChoicePanel';
import { bind1Pack, bind3Pack } from './texts';

const relations = [
  ['type1', 'FATHER', 'M'],
  ['type2', 'MOTHER', 'F'],
  ['type3', 'PATERNAL FATHER', 'M'],
  ['type4', 'PATERNAL MOTHER', 'F'],
  ['type5', 'MATERNAL FATHER', 'M'],
  ['type6', 'MATERNAL MOTHER', 'F'],
  ['type7', 'OTHER', 'F'],
] as const;

export const relationChoices = (language: LanguageCode): Choice<{ relation: string; sex: string }>[] =>
  relations.map(([text, relation, sex]) => ({
    title: bind1Pack[language].relationships[text],
    value: { relation, sex },
  }));

export function sexChoices(language: LanguageCode): Choice<string>[] {
  const { male, female, noinfo } = bind3Pack[language].sexes;
  return [
    { title: male, value: 'M' },
    { title: female, value: 'F' },
    { title: noinfo, value: '' },
  ];
}

export const gradeChoices: Choice<string>[] = ['PN', 'K1', 'K2', 'K3'].map((grade) => ({ title: grade, value: grade }));

export const backgroundChoices = (language: LanguageCode): Choice<string>[] =>
  Object.entries(bind3Pack[language].backgrounds).map(([value, title]) => ({
    title,
    value,
    picture: memberPictures[Number(value)],
  }));
