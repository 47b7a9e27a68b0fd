import type { Language, Words } from '../words';
import { words } from '../words';
import type { Notice } from '.';

const letter: Words = words(
  '<p>各位家長：</p><p>謹此通知以上事項。如有查詢，歡迎與班主任聯絡。</p><p>楓林里幼稚園</p>',
  '<p>各位家长：</p><p>谨此通知以上事项。如有查询，欢迎与班主任联络。</p><p>枫林里幼稚园</p>',
  '<p>Dear parents,</p><p>Please take note of the above. The class teacher will gladly answer your questions.</p><p>Maple Lane Kindergarten</p>',
);

/** The notice's HTML. */
export function bodyOf({ body = letter, published }: Notice, lang: Language, origin: string): string {
  const day = (_: string, kind: string, offset: string) => {
    const date = new Date(`${published}T12:00:00`);
    date.setDate(date.getDate() + Number(offset));
    while (kind === 'weekday' && date.getDay() % 6 === 0) date.setDate(date.getDate() + 1);
    return lang === 'english'
      ? date.toLocaleDateString('en-GB', { weekday: 'long', day: 'numeric', month: 'long' })
      : `${date.getMonth() + 1}月${date.getDate()}日(星期${'日一二三四五六'[date.getDay()]})`;
  };
  return body[lang].replaceAll('{school}', origin).replace(/\{(day|weekday)([+-]\d+)\}/g, day);
}
