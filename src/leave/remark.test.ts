import { splitOwnTemperature, splitTemperature } from './remark';

test.each([
  ['體溫:36.5°C', '36.5', ''],
  ['体温:°C;a;b', '', 'a;b'],
  ['Body Temperature:38°C;Body Temperature:39°C', '38', 'Body Temperature:39°C'],
  ['had 39°C all night', '', 'had 39°C all night'],
  ['體溫:39°C at night;a', '', '體溫:39°C at night;a'],
  ['a;體溫:39°C', '', 'a;體溫:39°C'],
])('the parent reopens "%s" with "%s" and "%s"', (stored, temperature, remark) =>
  expect(splitOwnTemperature(stored)).toEqual({ temperature, remark }),
);

test.each([
  ['體溫:36.5°C;a;at 6:00 38°C', '36.5', 'a;at 6:00 38°C'],
  ['39°C at night;now:37°C:fine', '37', '39°C at night'],
  ['a:b', '', 'a:b'],
])('staff read "%s"', (stored, temperature, remark) =>
  expect(splitTemperature(stored)).toEqual({ temperature, remark }),
);
