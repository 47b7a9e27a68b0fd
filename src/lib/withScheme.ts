/** A bare path becomes a uri; "content://" and the like are uris already. */
export const withScheme = (uri: string): string => (/^[a-z][\w+.-]*:/i.test(uri) ? uri : `file://${uri}`);
