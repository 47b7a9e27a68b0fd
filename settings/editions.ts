import type { AppType } from './types';

/** What the phone shows of an edition outside the app: its English title under the icon, and the theme colour behind it. */
export const editionFaces: Record<AppType, { name: string; colour: string }> = {
  TAMSA_APP: { name: 'TAMSA FAMILY APP', colour: '#e23050' },
  FENROW_APP: { name: 'FENROW APP', colour: '#2f6cc6' },
  OD_APP: { name: 'ODUNA PRE-SCHOOL APP', colour: '#3c9cdc' },
  KV_APP: { name: 'KV PRE-SCHOOL SERVICES APP', colour: '#da2128' },
  WB_APP: { name: 'WOBRIN KINDERGARTENS APP', colour: '#8bc34a' },
};
