import { appTypes, regionCodes } from '../../settings/types';
import type { Field } from './form';

/** Fields that mean the same in every call, with what they may hold. */
const allowed: Record<string, readonly string[]> = {
  checksum: [''],
  lang: ['zh', 'cn', 'english'],
  language: ['zh', 'cn', 'english'],
  region: regionCodes,
  app_type: appTypes,
  os: ['ANDROID', 'IOS'],
};

/** What is wrong with a value, or nothing. */
export function valueProblem(fields: Field[]): string | undefined {
  // A read log may come from nobody.
  const anonymous = fields.some(([name, value]) => name === 'access_token' && value === '');
  for (const [name, value] of fields) {
    if (allowed[name] && !allowed[name].includes(value)) {
      return `${name} is "${value}" in place of ${allowed[name].map((choice) => `"${choice}"`).join(', ')}`;
    }
    if (name === 'device_id' && value === '' && !anonymous) return 'device_id is empty';
  }
  return undefined;
}
