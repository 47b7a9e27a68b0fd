/**
 * Percent-encodes what a URL may not hold, such as a space: older iPhones open no such link. What is encoded already
 * stays as it is.
 */
export const encodedUrl = (url: string): string => encodeURI(url).replace(/%25(?=[0-9a-f]{2})/gi, '%');
