export interface TextPiece {
  text: string;
  /** Where it leads, if it is a web address. */
  url?: string;
}

/** Only what a url may hold: Chinese text follows an address without a blank. */
const webAddress = /\b(?:https?:\/\/|www\.)[a-z\d][\w\-.~:/?#[\]@!$&'()*+,;=%]*/gi;

const count = (text: string, character: string) => text.split(character).length - 1;

/** The punctuation of the sentence is no part of an address, nor is a bracket that was opened before it. */
function trimmed(address: string): string {
  let end = address.length;
  let spareBrackets = count(address, ')') - count(address, '(');
  const isSpare = (last: string) => ".,;:!?']".includes(last) || (last === ')' && spareBrackets-- > 0);
  while (isSpare(address.charAt(end - 1))) end -= 1;
  return address.slice(0, end);
}

/** Cuts a text into its web addresses and what lies between them. */
export function splitLinks(text: string): TextPiece[] {
  const pieces: TextPiece[] = [];
  let position = 0;
  for (const found of text.matchAll(webAddress)) {
    const address = trimmed(found[0]);
    const url = /^www/i.test(address)
      ? `https://${address}`
      : address.replace(/^\w+/, (scheme) => scheme.toLowerCase());
    pieces.push({ text: text.slice(position, found.index) }, { text: address, url });
    position = found.index + address.length;
  }
  return [...pieces, { text: text.slice(position) }].filter((piece) => piece.text !== '');
}
