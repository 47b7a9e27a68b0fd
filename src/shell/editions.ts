import type { LanguageCode } from '../lib/languages';
import type { AppType, Settings } from '../platform/settings';
import { appTypes } from '../platform/settings';
import type { System } from '../platform/system';
import type { EditionColors } from '../ui';

/** What an edition fixes of the shared state: its titles and its colours. */
export interface EditionProfile extends EditionColors {
  appType: AppType;
  appTitle: string;
}

type EditionRow = Omit<EditionProfile, 'appType'>;

const editions: Record<AppType, EditionRow> = {
  TAMSA_APP: {
    appTitle: 'TAMSA FAMILY APP',
    themeColor: 'rgba(226,48,80,1)',
    lightDarkThemeColor: 'rgba(201,34,64,1)',
    darkTintColor: 'rgba(178,33,59,1)',
    lightTintColor: '#f4e1d0',
    extraLightTintColor: 'rgba(250,222,228,1)',
  },
  FENROW_APP: {
    appTitle: 'FENROW APP',
    themeColor: 'rgba(47,108,198,1)',
    lightDarkThemeColor: 'rgba(108,156,226,1)',
    darkTintColor: 'rgba(17,67,142,1)',
    lightTintColor: '#90b9f5',
    extraLightTintColor: 'rgba(203,221,247,1)',
  },
  OD_APP: {
    appTitle: 'Oduna Pre-Nursery Services App',
    themeColor: 'rgba(60,156,220,1)',
    lightDarkThemeColor: 'rgba(129,187,226,1)',
    darkTintColor: 'rgba(19,105,163,1)',
    lightTintColor: '#87c4ed',
    extraLightTintColor: 'rgba(197,229,250,1)',
  },
  KV_APP: {
    appTitle: 'KV Pre-Nursery Services App',
    themeColor: 'rgba(218,33,40,1)',
    lightDarkThemeColor: 'rgba(228,124,128,1)',
    darkTintColor: 'rgba(186,11,18,1)',
    lightTintColor: '#db8689',
    extraLightTintColor: 'rgba(255,224,225,1)',
  },
  WB_APP: {
    appTitle: 'Wobrin Kindergartens App',
    themeColor: 'rgba(139,195,74,1)',
    lightDarkThemeColor: 'rgba(192,227,152,1)',
    darkTintColor: 'rgba(87,133,34,1)',
    lightTintColor: '#bfdb9e',
    extraLightTintColor: 'rgba(235,252,215,1)',
  },
};

/** The maker's own edition has a tint of its own on each system; an unknown package keeps the table's. */
const tamsaTint = { ios: '#e8bec6', android: '#f7b7c3' };

/** Every edition's title by language. */
export const appTitles: Record<AppType, Record<LanguageCode, string>> = {
  TAMSA_APP: { zh: 'TAMSA FAMILY APP', cn: 'TAMSA FAMILY APP', english: 'TAMSA FAMILY APP' },
  FENROW_APP: { zh: 'FENROW  APP', cn: 'FENROW APP', english: 'FENROW APP' },
  OD_APP: { zh: 'Oduna學前教育APP', cn: 'Oduna學前教育APP', english: 'ODUNA PRE-SCHOOL APP' },
  KV_APP: { zh: 'Kelvano學前教育服務APP', cn: 'Kelvano學前教育服務APP', english: 'KV PRE-SCHOOL SERVICES APP' },
  WB_APP: { zh: 'Wobrin幼稚園APP', cn: 'Wobrin幼稚園APP', english: 'WOBRIN KINDERGARTENS APP' },
};

/** The edition that the installed package is. */
export function chooseEdition(
  { os, bundleId }: Pick<System, 'os' | 'bundleId'>,
  identifiers: Settings['bundleId'],
): EditionProfile {
  const installed = bundleId.toLowerCase();
  const appType = appTypes.find((type) => identifiers[type][os].toLowerCase() === installed);
  if (appType === undefined) return { appType: 'TAMSA_APP', ...editions.TAMSA_APP };
  const edition = { appType, ...editions[appType] };
  return appType === 'TAMSA_APP' ? { ...edition, lightTintColor: tamsaTint[os] } : edition;
}
