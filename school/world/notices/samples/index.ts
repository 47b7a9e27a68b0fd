import type { NoticeSeed } from '../seed';
import { concert, familyPhoto, farmVisit, funDay, sportsDay, storyTime } from './activities';
import { artMaterials, classPhotos, puppetShow, schoolBus, swimming, winterUniform } from './fees';
import { fluVaccination, lunchMenu } from './health';
import { survey } from './survey';

/** The usual school's notices: one of every kind that the app knows. */
export const baseNotices: NoticeSeed[] = [
  funDay,
  farmVisit,
  fluVaccination,
  winterUniform,
  storyTime,
  lunchMenu,
  familyPhoto,
  sportsDay,
  concert,
  schoolBus,
  classPhotos,
  survey,
  artMaterials,
  swimming,
  puppetShow,
];
