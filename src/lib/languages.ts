/** The languages of every text: Traditional Chinese, Simplified Chinese, English. */
export const languageCodes = ['zh', 'cn', 'english'] as const;
export type LanguageCode = (typeof languageCodes)[number];

export const isLanguageCode = (value: unknown): value is LanguageCode => languageCodes.includes(value as LanguageCode);

/** One text in the three languages. */
export type Translated = Record<LanguageCode, string>;

/** A module's texts as they are written down: each key with its three languages side by side, or a group of keys. */
export interface TextTable {
  readonly [key: string]: Translated | TextTable;
}

type Texts<T extends TextTable> = {
  readonly [Key in keyof T]: T[Key] extends Translated ? string : T[Key] extends TextTable ? Texts<T[Key]> : never;
};

/** The same texts as screens read them: by language first, then by key. */
export type LanguagePack<T extends TextTable = TextTable> = Readonly<Record<LanguageCode, Texts<T>>>;

const isTranslated = (entry: Translated | TextTable): entry is Translated => typeof entry['english'] === 'string';

function inLanguage(table: TextTable, language: LanguageCode): Record<string, unknown> {
  return Object.fromEntries(
    Object.entries(table).map(([key, entry]) => [
      key,
      isTranslated(entry) ? entry[language] : inLanguage(entry, language),
    ]),
  );
}

/** Builds a module's language pack; each language lazily, so that start-up pays for only one. */
export function languagePack<const T extends TextTable>(table: T): LanguagePack<T> {
  const spoken: Partial<Record<LanguageCode, unknown>> = {};
  const pack = {};
  for (const language of languageCodes) {
    const get = () => (spoken[language] ??= inLanguage(table, language));
    Object.defineProperty(pack, language, { get, enumerable: true });
  }
  return pack as LanguagePack<T>;
}

/**
 * A module's own lookup by a dotted path: the table's name, the language, the key and up to three sub-keys. A name that
 * is none of the tables means the first one. A missing last key gives nothing.
 */
export function lookupIn(tables: Readonly<Record<string, LanguagePack>>) {
  const first = Object.keys(tables)[0] ?? '';
  return (path: string): string => {
    const [name = '', ...keys] = path.split('.');
    let found: unknown = tables[name] ?? tables[first];
    for (const key of keys.slice(0, 5)) found = (found as Record<string, unknown>)[key];
    return found as string;
  };
}

/** Puts values in the place of a text's placeholders, as they are: `%name%`, `${name}` or `{$name}`. */
export const fillIn = (text: string, values: Record<string, string | number>): string =>
  text.replace(/(?:%|\$\{|\{\$)(\w+)[%}]/g, (placeholder, name: string) => String(values[name] ?? placeholder));
