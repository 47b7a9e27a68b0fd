import { timeText } from '../../lib/dates';
import type { LanguageCode } from '../../lib/languages';
import type { FamilySession } from '../../shell';
import { roomTexts } from '../texts/room';
import { serviceHourTexts } from '../texts/serviceHours';

/** Nobody is served on a Sunday. */
type Hours = { weekdays: string; saturday?: string };

const usualHours: Hours = { weekdays: '07:00-17:15', saturday: '08:00-12:00' };
const tillSix: Hours = { weekdays: '08:00-18:00' };
const withSaturday: Hours = { ...tillSix, saturday: '08:00-13:00' };

const hoursOfSchools: Record<string, Hours> = {
  170: withSaturday,
  169: withSaturday,
  425: withSaturday,
  305: tillSix,
  99958686: tillSix,
  99958870: tillSix,
  71748592: { weekdays: '08:30-17:00' },
};

type Member = Pick<FamilySession, 'user_type' | 'school_id'>;

/** The school's hours, for a parent who is here outside them; else null. */
export function serviceHourBanner({ user_type, school_id }: Member, now: Date, language: LanguageCode): string | null {
  const { weekdays, saturday } = hoursOfSchools[school_id] ?? usualHours;
  const today = now.getDay() === 0 ? undefined : now.getDay() === 6 ? saturday : weekdays;
  const clock = timeText(now).slice(0, 5);
  const isServed = today !== undefined && clock >= today.slice(0, 5) && clock <= today.slice(6);
  if (isServed || user_type !== 'STUDENT') return null;
  return (serviceHourTexts[`serviceHour_${school_id}`] ?? serviceHourTexts.serviceHour_default)[language];
}

/** What follows "Message is sent." outside the hours; else null. */
export function _nonOfficeHourMsg(member: Member, now: Date, language: LanguageCode): string | null {
  const hours = serviceHourBanner(member, now, language);
  return hours && hours.replace('。', '，') + roomTexts[language].nonOfficeHourMsg;
}
