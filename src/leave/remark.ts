import { type LanguageCode, languageCodes } from '../lib/languages';
import { newLangPack } from './apply/texts';

// A request has no field for the temperature: a sick leave carries it in front of its remark, "體溫:36.5°C;remark".

export function withTemperature(remark: string, temperature: string, language: LanguageCode): string {
  const segment = `${newLangPack[language].temperature2}${temperature}°C`;
  return remark === '' ? segment : `${segment};${remark}`;
}

interface SplitRemark {
  /** Empty where there is none. */
  temperature: string;
  remark: string;
}

/** For the parent: takes off what `withTemperature` put there, in whichever language, and never the parent's own words. */
export function splitOwnTemperature(whole: string): SplitRemark {
  const labels = languageCodes.map((language) => newLangPack[language].temperature2);
  const [segment = '', temperature = ''] = new RegExp(`^(?:${labels.join('|')})([\\d.]*)°C(?:;|$)`).exec(whole) ?? [];
  return { temperature, remark: whole.slice(segment.length) };
}

/** For staff, whose requests may come from elsewhere too: the first part with "°C" and ":" is the temperature. */
export function splitTemperature(whole: string): SplitRemark {
  const parts = whole.split(';');
  const found = parts.findIndex((part) => part.includes('°C') && part.includes(':'));
  return {
    temperature: parts[found]?.split(':')[1]?.replace('°C', '') ?? '',
    remark: parts.filter((_, index) => index !== found).join(';'),
  };
}
