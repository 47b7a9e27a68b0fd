import { uprightBounds } from './uprightBounds';

const upright = { bounds: { x: 90, y: 320, width: 360, height: 320 }, frameWidth: 720, frameHeight: 1280 };
const onItsSide = { bounds: { x: 320, y: 90, width: 320, height: 360 }, frameWidth: 1280, frameHeight: 720 };

test.each([
  ['android', 'front', upright, 0.125],
  ['ios', 'front', onItsSide, 0.125],
  ['ios', 'back', onItsSide, 0.375],
] as const)('%s, %s camera: a face half as wide as the upright frame', (os, position, face, x) => {
  expect(uprightBounds(face, os, position)).toEqual({ x, y: 0.25, width: 0.5, height: 0.25 });
});
