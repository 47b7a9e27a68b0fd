/**
 * Percent-encodes what a URL may not hold, such as a blank, since older iPhones take it for none otherwise. What is encoded
 * already stays as it is.
 */
export const encodedUrl = (url: string): string => encodeURI(url).replace(/%25(?=[0-9a-f]{2})/gi, '%');
