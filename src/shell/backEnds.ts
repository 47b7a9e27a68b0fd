import type { Field } from '../api';

/** The field with which nearly every call ends. */
export const checksum: Field = ['checksum', ''];

/** The results with which the platform takes a new password: 208 says that it is the old one again. */
export const passwordAccepted = [1, 208];
