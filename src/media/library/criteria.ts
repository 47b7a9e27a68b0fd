import type { LanguageCode } from '../../lib/languages';
import { langPack } from './texts';

/** What the list is searched by; empty for a criterion that isn't set. */
export const noCriteria = {
  passLibraryKeyword: '',
  passLibraryCategory: '',
  passLibraryMedium: '',
  passLibraryStatus: '',
  passLibraryCategoryTxt: '',
  passLibraryMediumTxt: '',
  passLibraryStatusTxt: '',
};

export type LibraryCriteria = typeof noCriteria;

/** One text for each criterion that is set. */
export function chipsOf(criteria: LibraryCriteria, language: LanguageCode): string[] {
  const { hitKeyword, hitCategory, hitMedium, hitStatus } = langPack[language];
  return [
    criteria.passLibraryKeyword && `${hitKeyword}: ${criteria.passLibraryKeyword}`,
    criteria.passLibraryCategory && `${hitCategory}: ${criteria.passLibraryCategoryTxt}`,
    criteria.passLibraryMedium && `${hitMedium}: ${criteria.passLibraryMediumTxt}`,
    criteria.passLibraryStatus && `${hitStatus}: ${criteria.passLibraryStatusTxt}`,
  ].filter((chip) => chip !== '');
}
