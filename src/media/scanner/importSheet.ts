/*
 * Turns stored volumes into the rows of a sheet, with the column names first. Names and values
 * come from the same record, so its property order is the column order: moving a property moves
 * the column in both.
 */
import type { LanguageCode } from '../../lib/languages';
import type { Sheet } from '../../platform/workbook';
import { langPack } from './texts';
import { _getISBN, type BookVolume, readVolume } from './volume';

/** A volume's cells by their columns, in the order that the library's import demands. */
function cellsOf(volume: BookVolume, language: LanguageCode): Record<string, string | null> {
  const { volumeInfo: info, accessInfo, saleInfo } = readVolume(volume);
  // A null price leaves the cell empty. A currency of HKD with the amount 95 gives "HKD95", and
  // without an amount "HKD".
  const price = saleInfo.retailPrice;
  return {
    Barcode: '',
    BarcodeType: '1',
    Category: '',
    Title: info.title,
    Publisher: info.publisher,
    Country: accessInfo.country,
    Supplier: '',
    Authors: info.authors,
    PurchaseDate: '',
    ReimburseDate: '',
    SubTitle: info.subtitle,
    SimpName: '',
    CallNumber: '',
    MediaType: info.printType === 'BOOK' ? langPack[language].book : '',
    Photo: '',
    Location: '',
    ReadLanguage: '',
    VoiceLanguage: '',
    Description: info.description,
    PublishDate: info.publishedDate,
    Isbn: _getISBN(info.industryIdentifiers),
    Version: info.contentVersion,
    Price: price && `${price.currencyCode}${price.amount ?? ''}`,
    TotalPage: '',
    OwnedBySchool: '1',
    CanLendOut: '1',
    TargetLevel: '',
    TargetReader: '0',
    InventoryDate: '',
  };
}

/**
 * An empty record supplies the names, as `readVolume` fills what is missing. Null cells become
 * empty strings at the end.
 */
export const importSheet = (volumes: readonly BookVolume[], language: LanguageCode): Sheet => ({
  name: 'LibraryResource',
  rows: [
    Object.keys(cellsOf({}, language)),
    ...volumes.map((volume) => Object.values(cellsOf(volume, language)).map((cell) => cell ?? '')),
  ],
});
