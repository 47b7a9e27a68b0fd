/** For comparing what somebody typed with what a back end has stored: it may have tidied the blanks. */
export const singleSpaced = (text: string): string => text.replace(/\s+/g, ' ').trim();
