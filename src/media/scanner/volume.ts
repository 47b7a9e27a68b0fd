import { read, type Read } from '../../api';

/** A record of the book search as it came: the import list keeps it whole. */
export type BookVolume = unknown;

const optional = read.nullable(read.text);

/** What the app reads of a volume; null for what it lacks. */
export const readVolume = read.recordOrEmpty({
  volumeInfo: read.recordOrEmpty({
    industryIdentifiers: read.list(read.record({ type: read.text, identifier: read.text })),
    title: optional,
    subtitle: optional,
    authors: read.nullable((value) => read.list(read.text)(value).join(',')),
    publisher: optional,
    publishedDate: optional,
    description: optional,
    printType: optional,
    contentVersion: optional,
  }),
  accessInfo: read.recordOrEmpty({ country: optional }),
  saleInfo: read.recordOrEmpty({
    retailPrice: read.nullable(read.record({ amount: read.nullable(read.number), currencyCode: read.text })),
  }),
});

type Identifiers = Read<typeof readVolume>['volumeInfo']['industryIdentifiers'];

export const isbnsOf = (identifiers: Identifiers): string[] =>
  identifiers.filter(({ type }) => type === 'ISBN_13').map(({ identifier }) => identifier);

export const _getISBN = (identifiers: Identifiers): string => isbnsOf(identifiers)[0] ?? '';
