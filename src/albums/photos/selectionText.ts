import type { LanguageCode } from '../../lib/languages';
import { photoTexts } from './texts';

/** " Selected 2 Pieces", "已選2張". */
export function selectionText(count: number, language: LanguageCode): string {
  const { photosSelected, piece, pieces } = photoTexts[language];
  return [photosSelected, count, count > 1 ? pieces : piece].join(language === 'english' ? ' ' : '');
}
