import type { LanguageCode } from '../lib/languages';
import { filterTexts } from './texts';

/** What the person chose in the bar above a list. Month and category are the texts that the pickers offer. */
export interface ListFilter {
  monthPickerValue: string;
  categoryPickerValue: string;
  searchKeyWordValue: string;
}

export const unfiltered = (language: LanguageCode): ListFilter => ({
  monthPickerValue: filterTexts[language].allMonth,
  categoryPickerValue: filterTexts[language].all,
  searchKeyWordValue: '',
});
