/** The error of a camera that the person doesn't let the app use. */
export const notPermitted = 'Camera permissions not granted.';

export const isNotPermitted = (error = ''): boolean => error.includes('permissions not granted');
