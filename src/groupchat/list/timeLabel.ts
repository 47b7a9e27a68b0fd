import { addDays } from '../../lib/days';
import type { LanguageCode } from '../../lib/languages';
import { noTime } from '../messages';
import { listTexts } from '../texts/list';

/** "Today18:00", "昨早07:05", "2024/03/05"; empty for no time. */
export function timeLabel(time: string, today: string, language: LanguageCode): string {
  if (time === noTime) return '';
  const texts = listTexts[language];
  const [day, clock] = [time.slice(0, 10), time.slice(11, 16)];
  const period = clock < '12:00' ? texts.morning : clock < '18:00' ? texts.noon : texts.night;
  if (day === today) return texts.today + period + clock;
  return day === addDays(today, -1) ? texts.yesterday + period + clock : day.replaceAll('-', '/');
}
