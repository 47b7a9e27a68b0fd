/** Without a scheme there is nothing to make an intent of. */
export const isAppUrl = (url: string): boolean => /^[a-z][a-z\d+.-]*:/i.test(url);
