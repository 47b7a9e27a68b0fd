/** A bare path becomes an address; "content://" and the like are addresses already. */
export const withScheme = (uri: string): string => (/^[a-z][\w+.-]*:/i.test(uri) ? uri : `file://${uri}`);
