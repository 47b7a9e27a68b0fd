/*
 * Names the situations in which notices can be tried out, each with the person who signs in and
 * the notices they have. Most take one sample through only(), which copies it and lays the changes
 * on top, so the shared sample stays as it was.
 */
import type { Situation } from '..';
import type { NoticeSeed } from './seed';
import { concert, familyPhoto, farmVisit, funDay, sportsDay, storyTime } from './samples/activities';
import { classPhotos, schoolBus, swimming, winterUniform } from './samples/fees';
import { fluVaccination, lunchMenu } from './samples/health';
import { manyNotices } from './samples/many';
import { survey } from './samples/survey';

/** A parent who has this one notice. */
const only = (notice: NoticeSeed, changes: Partial<NoticeSeed> = {}) => ({
  who: 'lokyi',
  notices: [{ ...notice, ...changes }],
});

/**
 * Adds these names to the ones that the parent module knows; the type follows the keys below, so a
 * new situation needs no second entry.
 */
declare module '..' {
  interface SituationNames {
    notices: keyof typeof situations;
  }
}

/**
 * A change replaces the whole value: reply: [] drops the sample's answers. For the staff case, who
 * must come after the spread, or 'lokyi' would win.
 */
export const situations = {
  'unread text notice': only(lunchMenu),
  'unsigned text notice': only(lunchMenu, { state: 'unsign' }),
  'notice with attachments': only(concert),
  'notice with jumps and early ends': only(funDay),
  'notice with every question type': only(sportsDay),
  'notice with files': only(familyPhoto),
  'notice with products': only(winterUniform, { state: 'unsign', reply: [] }),
  'notice with a password': only(fluVaccination),
  'notice with 60 questions': only(survey),
  'signed notice that can be changed': only(winterUniform),
  'expired notice': only(storyTime),
  'unsigned notice with a fee': only(farmVisit, { questions: false }),
  'notice with a fee for an FPS app': only(classPhotos),
  'signed notice with an open fee': only(schoolBus),
  'cancelled payment': only(swimming),
  'notice that staff need not answer': { ...only(funDay, { state: 'unsign' }), who: 'mswong' },
  '20 notices': { who: 'lokyi', notices: manyNotices(20) },
  '1000 notices': { who: 'lokyi', notices: manyNotices(1000) },
} satisfies Record<string, Situation>;
