import { frameInPixels, frameOf } from './frame';

test('the frame follows the width upright, the height lying, and the density of the capture', () => {
  const upright = { screenWidth: 390, safeScreenHeight: 719, orientation: 'portrait' as const };
  expect(frameOf(upright)).toEqual({ x: 48.75, y: 213.25, width: 292.5, height: 292.5 });
  expect(frameInPixels(upright, 1170)).toEqual({ x: 146, y: 640, width: 878, height: 878 });
  const lying = { screenWidth: 800, safeScreenHeight: 400, orientation: 'landscape' as const };
  expect(frameOf(lying)).toEqual({ x: 250, y: 50, width: 300, height: 300 });
});
