export const twoDigits = (value: number): string => String(value).padStart(2, '0');

/** "2024-03-09", in the device's own time zone. Texts of this form sort in time order. */
export const dateText = (date: Date): string =>
  `${date.getFullYear()}-${twoDigits(date.getMonth() + 1)}-${twoDigits(date.getDate())}`;

/** "07:05:03" */
export const timeText = (date: Date): string =>
  `${twoDigits(date.getHours())}:${twoDigits(date.getMinutes())}:${twoDigits(date.getSeconds())}`;

/** "2024-03-09 07:05:03" */
export const datetimeText = (date: Date): string => `${dateText(date)} ${timeText(date)}`;

/** So many whole seconds as "01:15"; an hour is 60 minutes more. */
export const minutesAndSeconds = (seconds: number): string =>
  `${twoDigits(Math.floor(seconds / 60))}:${twoDigits(seconds % 60)}`;
