const two = (value: number) => String(value).padStart(2, '0');

/** "2024-03-09", in the device's own time zone. Texts of this form sort in time order. */
export const dateText = (date: Date): string =>
  `${date.getFullYear()}-${two(date.getMonth() + 1)}-${two(date.getDate())}`;

/** "07:05:03" */
export const timeText = (date: Date): string =>
  `${two(date.getHours())}:${two(date.getMinutes())}:${two(date.getSeconds())}`;

/** "2024-03-09 07:05:03" */
export const datetimeText = (date: Date): string => `${dateText(date)} ${timeText(date)}`;
