import { system } from '../../platform/system';
import { openQuestion } from '../layers';
import { DateCalendar } from './DateCalendar';
import { DateWheels } from './DateWheels';

export interface DatePickerOptions {
  /** The day it opens on, "2024-03-09". */
  date: string;
  title?: string;
  confirm: string;
  cancel: string;
  onConfirm: (date: string) => void;
  onCancel?: () => void;
}

export interface DateChoiceProps extends Omit<DatePickerOptions, 'onConfirm' | 'onCancel'> {
  onConfirm: (date: string) => void;
  onCancel: () => void;
}

/** Asks for a day, as each system is used to: with wheels on iOS, with a calendar on Android. */
export function showDatePicker({ onConfirm, onCancel, ...options }: DatePickerOptions): void {
  const cancel = () => {
    if (close()) onCancel?.();
  };
  const confirm = (date: string) => {
    if (close()) onConfirm(date);
  };
  const ios = system.os === 'ios';
  const DateChoice = ios ? DateWheels : DateCalendar;
  const close = openQuestion(
    {
      place: ios ? 'bottom' : 'center',
      enter: ios ? 'rise' : 'fade',
      dim: true,
      onBack: cancel,
      onPressOutside: cancel,
    },
    <DateChoice {...options} onConfirm={confirm} onCancel={cancel} />,
    () => onCancel?.(),
  );
}
