import { sampleSettings, schoolAddress } from '../../../settings/sample';
import { withSchoolHost } from './withSchoolHost';

test("the school's host stands in every text of the settings, and nothing else changes", () => {
  const filled = withSchoolHost(sampleSettings, 'localhost:8400');

  expect(JSON.stringify(filled)).toBe(JSON.stringify(sampleSettings).replaceAll(schoolAddress, 'localhost:8400'));
  expect(filled.familyHost.hk).toBe('localhost:8400/family/hk');
});
