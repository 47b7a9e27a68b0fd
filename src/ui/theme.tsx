import { createContext, useContext, useEffect, useMemo, type ReactNode } from 'react';
import type { LanguageCode } from '../lib/languages';
import { rendering } from '../platform/rendering';
import type { TilePictures } from './editionPictures';

/** The colours by which one edition of the app differs from the others. */
export interface EditionColors {
  themeColor: string;
  lightDarkThemeColor: string;
  darkTintColor: string;
  lightTintColor: string;
  extraLightTintColor: string;
}

export interface Theme extends EditionColors {
  language: LanguageCode;
  /** The pictures of the home tiles, by which people know a module. */
  iconSets: TilePictures;
}

const ThemeContext = createContext<Theme>({
  themeColor: 'rgba(226,48,80,1)',
  lightDarkThemeColor: 'rgba(201,34,64,1)',
  darkTintColor: 'rgba(178,33,59,1)',
  lightTintColor: '#f4e1d0',
  extraLightTintColor: 'rgba(250,222,228,1)',
  language: 'zh',
  iconSets: {},
});

/** Stands once around the whole app and gives everything below it the edition's colours and the chosen language. */
export function ThemeProvider({ children, ...theme }: Theme & { children: ReactNode }) {
  const { themeColor, lightDarkThemeColor, darkTintColor, lightTintColor, extraLightTintColor, language, iconSets } =
    theme;
  const value = useMemo(
    () => ({ themeColor, lightDarkThemeColor, darkTintColor, lightTintColor, extraLightTintColor, language, iconSets }),
    [themeColor, lightDarkThemeColor, darkTintColor, lightTintColor, extraLightTintColor, language, iconSets],
  );
  useEffect(() => rendering.setLanguage(language), [language]);
  return <ThemeContext value={value}>{children}</ThemeContext>;
}

export const useTheme = (): Theme => useContext(ThemeContext);
