import { find } from 'linkifyjs';

export interface TextRun {
  text: string;
  /** Where a tap leads. */
  url: string | undefined;
  isMarked: boolean;
}

/** Chinese is written without blanks, so its punctuation ends an address too. */
const chinesePunctuation = /[，。、；：！？「」『』（）]/g;

/** Cuts a text where web addresses, and the keyword's first occurrence, begin and end. */
export function textRuns(text: string, keyword = ''): TextRun[] {
  const links = /[.:]\S/.test(text)
    ? find(text.replace(chinesePunctuation, ' '), 'url').filter(({ href }) => /^https?:\/\//i.test(href))
    : [];
  const markStart = keyword ? text.indexOf(keyword) : -1;
  const mark = markStart < 0 ? { start: 0, end: 0 } : { start: markStart, end: markStart + keyword.length };
  const edges = [0, text.length, ...[mark, ...links].flatMap(({ start, end }) => [start, end])];
  const cuts = [...new Set(edges)].sort((one, other) => one - other);
  return cuts.slice(0, -1).map((from, index) => {
    const holds = ({ start, end }: typeof mark) => start <= from && from < end;
    return { text: text.slice(from, cuts[index + 1]), url: links.find(holds)?.href, isMarked: holds(mark) };
  });
}
