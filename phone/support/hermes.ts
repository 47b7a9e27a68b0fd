// The tests run on Node, which has more than the Hermes of our React Native. What Hermes lacks is taken away here.
import { join } from 'node:path';

const school = join(__dirname, '../../school/');
const { toSorted } = Array.prototype;

// The school runs in the same process, and may use it.
Array.prototype.toSorted = function (compare) {
  const caller = new Error().stack?.split('\n')[2] ?? '';
  if (caller.includes(school)) return toSorted.call(this, compare);
  const error = new TypeError('Hermes has no toSorted');
  // Logged too, so that the test fails even where the app catches the error.
  console.error(error);
  throw error;
};

for (const name of ['DisplayNames', 'ListFormat', 'PluralRules', 'RelativeTimeFormat', 'Segmenter']) {
  Reflect.deleteProperty(Intl, name);
}
