import type { Slice } from '.';
import { words } from './words';

export const schoolId = '128';
/** Stands behind the "@" of a login where one school has to be told from another. */
export const ownSchoolCode = 'maple';
export const schoolName = words('楓林里幼稚園', '枫林里幼稚园', 'Maple Lane Kindergarten');

/** The features that a school can switch on and off. */
export const features = [
  'instant_messaging',
  'notice',
  'payment_receipts',
  'new_notice_report_t',
  'calendar',
  'attendance',
  'attend_request',
  'attend_img',
  'temperature',
  'rat',
  'attendance_report_t',
  'album',
  'ai_photo_album_p',
  'video',
  'people_list',
  'library',
  'schoolForm',
  'group_communication',
] as const;

export type Switches = Partial<Record<(typeof features)[number], string>>;

export const everyFeature = (state: 'ON' | 'OFF'): Switches =>
  Object.fromEntries(features.map((feature) => [feature, state]));

declare module '.' {
  interface World {
    switches: Switches;
  }
  interface Situation {
    switches?: Switches;
  }
}

export const slice: Slice<'switches'> = {
  // The app has no page for the application form: its tile would open nothing.
  switches: (situation) => ({ ...everyFeature('ON'), schoolForm: 'OFF', ...situation.switches }),
};
