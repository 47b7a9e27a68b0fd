export const twoDigits = (number: number) => String(number).padStart(2, '0');

/** So many whole seconds as minutes and seconds; an hour is 60 minutes more. */
export const timeText = (seconds: number): string =>
  `${twoDigits(Math.floor(seconds / 60))}:${twoDigits(seconds % 60)}`;
