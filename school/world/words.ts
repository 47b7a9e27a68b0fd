export const languages = ['zh', 'cn', 'english'] as const;
export type Language = (typeof languages)[number];

export const isLanguage = (value: unknown): value is Language => languages.includes(value as Language);

/** The same in the three languages of the app. */
export type Words = Record<Language, string>;

export const words = (zh: string, cn: string, english: string): Words => ({ zh, cn, english });

/** A text that reads the same in every language. */
export const same = (text: string): Words => words(text, text, text);

/** A name as the family interface sends it. */
export const nameRecord = (name: Words) => ({ name_zh: name.zh, name_cn: name.cn, name_english: name.english });
