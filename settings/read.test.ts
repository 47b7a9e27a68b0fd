import { readEdition, readSettings, variableName } from './read';
import { sampleSettings } from './sample';

const given = () =>
  Object.fromEntries(
    Object.entries(sampleSettings).map(([name, value]) => [
      variableName(name),
      typeof value === 'string' ? value : JSON.stringify(value),
    ]),
  );

test('an environment without settings gives the sample, one with all of them gives exactly those', () => {
  expect(readSettings({ PATH: '/bin' })).toEqual(sampleSettings);
  expect(readSettings({ ...given(), HOTLINE: '85211112222' })).toEqual({ ...sampleSettings, hotline: '85211112222' });
});

test("with the builder's own identifiers alone the rest is the sample", () => {
  const { bundleId } = sampleSettings;

  expect(readSettings({ APP_GROUP: 'group.my.family', BUNDLE_ID: '{"OD_APP":{"ios":"com.my.family"}}' })).toEqual({
    ...sampleSettings,
    appGroup: 'group.my.family',
    bundleId: { ...bundleId, OD_APP: { ...bundleId.OD_APP, ios: 'com.my.family' } },
  });
  expect(() => readSettings({ BUNDLE_ID: 'com.my.family' })).toThrow('BUNDLE_ID is not valid JSON');
});

test.each([
  ['left out', { GATEWAY_SECRET: undefined }, 'GATEWAY_SECRET is missing'],
  ["left out, though the builder's own", { BUNDLE_ID: undefined }, 'BUNDLE_ID is missing'],
  ['no JSON', { SCHOOLS: 'none' }, 'SCHOOLS is not valid JSON'],
  ['without a region', { FAMILY_HOST: '{"hk":"a","hkcn":"a","mo":"b","cn":"c","my":"d"}' }, 'FAMILY_HOST lacks tw'],
  ['null', { BUNDLE_ID: 'null' }, 'BUNDLE_ID lacks TAMSA_APP'],
])('a setting that is %s is named', (_fault, change, message) => {
  expect(() => readSettings({ ...given(), ...change })).toThrow(message);
});

test("the edition is the maker's own unless another is asked for", () => {
  expect(readEdition({})).toBe('TAMSA_APP');
  expect(readEdition({ EDITION: 'KV_APP' })).toBe('KV_APP');
  expect(() => readEdition({ EDITION: 'OD' })).toThrow('TAMSA_APP, FENROW_APP, OD_APP, KV_APP, WB_APP');
});
