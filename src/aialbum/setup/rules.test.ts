import { referencePhotos } from '../records';
import { judge, passes } from './judge';
import { normalisedUri, overallPercent } from './uploadRules';

const face = ({ width = 0.6, yawAngle = 0, pitchAngle = 0, rollAngle = 0 }) => ({
  bounds: { x: 0, y: 0, width, height: 0.5 },
  yawAngle,
  pitchAngle,
  rollAngle,
});

test.each([
  [{ width: 0.4, yawAngle: 350, pitchAngle: -10, rollAngle: 5 }, undefined],
  [{ width: 0.8, yawAngle: 10, pitchAngle: 10, rollAngle: -5 }, undefined],
  [{ width: 0.39 }, { distance: 'tooFar' }],
  [{ width: 0.81 }, { distance: 'tooClose' }],
  [{ yawAngle: 349 }, { yaw: 'plsCenter' }],
  [{ pitchAngle: 11 }, { pitch: 'tooUp' }],
  [{ pitchAngle: -11 }, { pitch: 'tooDown' }],
  [{ rollAngle: -6 }, { roll: 'tooTilt' }],
])('the front pose: %j', (shown, wrong) => {
  const readings = judge([face(shown)], 'front', 'android')!;
  expect(readings).toMatchObject(wrong ?? {});
  expect(passes(readings)).toBe(!wrong);
});

test.each([
  ['left', 'ios', 1],
  ['left', 'android', -1],
  ['right', 'ios', -1],
  ['right', 'android', 1],
] as const)('the %s pose on %s', (pose, os, sign) => {
  const verdicts = [-1, 0, 29, 30, 45, 46].map((turn) => judge([face({ yawAngle: sign * turn })], pose, os)?.yaw);
  expect(verdicts).toEqual(['otherSide', 'plsLateral', 'plsLateral', 'optimum', 'optimum', 'tooLateral']);
});

test('the reference photos are all three or none, and the later of two counts', () => {
  const idsOf = (...positions: string[]) =>
    referencePhotos(
      positions.map((reference_photo_position, photo_id) => ({ reference_photo_position, photo_id })),
    ).map(({ photo_id }) => photo_id);
  expect(idsOf('right', 'front', 'left', 'front')).toEqual([3, 2, 0]);
  expect(idsOf('front', 'left', 'left')).toEqual([]);
});

test("a run's progress counts all its photos", () => {
  const half = { loaded: 505, total: 1000 };
  expect([overallPercent(1, half, 3), overallPercent(1, half, 4)]).toEqual([50, 38]);
  expect(overallPercent(0, { loaded: 5, total: -1 }, 3)).toBe(0);
});

test("a photo's URI is normalised", () => {
  expect(['file:///a//b.jpg', '/data/x.jpg'].map(normalisedUri)).toEqual(['file:///a/b.jpg', 'file:///data/x.jpg']);
});
