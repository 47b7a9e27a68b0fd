import type { ReactNode } from 'react';
import { View } from 'react-native';
import type { LanguageCode } from '../lib/languages';
import type { HeaderOptions } from '../shell';
import { CalendarToggle, grey, IconButton, touchSize } from '../ui';
import type { LeaveParams } from './routes';
import { sharedTexts } from './texts';

interface LeaveHeader {
  title: string;
  language: LanguageCode;
  params: LeaveParams;
  /** The live screen, at the time of a tap. */
  screen(): { _toggleForm(): void; switchCalendar(): void } | undefined;
  /** Stands after the calendar's toggle. */
  button?: ReactNode;
}

/** While the form is open, closing it is all that the header offers. */
export function leaveHeader({ title, language, params, screen, button }: LeaveHeader): HeaderOptions {
  if (params.displayForm) {
    const close = () => screen()?._toggleForm();
    return {
      title,
      left: <View />,
      right: <IconButton name="close" label={sharedTexts[language].close} color={grey.white} onPress={close} />,
    };
  }
  return {
    title,
    rightWidth: (button ? 2 : 1) * touchSize,
    right: (
      <>
        <CalendarToggle displayCalendar={params.displayCalendar} onPress={() => screen()?.switchCalendar()} />
        {button}
      </>
    ),
  };
}
