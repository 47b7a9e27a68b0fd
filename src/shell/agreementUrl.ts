import type { LanguageCode } from '../lib/languages';
import { settings } from '../platform/settings';

export type AgreementPage = 'privacy' | 'disclaimer';

/** One of the maker's legal pages, for the route `UserAgreement`. */
export const agreementUrl = (page: AgreementPage, language: LanguageCode): string =>
  `${settings.infoHost}/agreement/zurerazirad_${page}_${language}.html`;
