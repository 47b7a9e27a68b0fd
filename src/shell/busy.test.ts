import { dismissBusy, holdBusy, whileBusy } from './busy';
import { testRoot } from './testRoot';

test('the overlay stays until the last of overlapping operations has ended, also by throwing', async () => {
  const root = testRoot({ isRefreshing: false });
  const release = holdBusy(root);

  await expect(whileBusy(root, () => Promise.reject(new Error('broken')))).rejects.toThrow('broken');
  expect(root.state.isRefreshing).toBe(true);
  release();
  expect(root.state.isRefreshing).toBe(false);
});

test('an operation whose overlay was tapped away neither keeps up nor takes down that of a later one', () => {
  const root = testRoot({ isRefreshing: false });
  const [hanging, late] = [holdBusy(root), holdBusy(root)];
  dismissBusy(root);

  const next = holdBusy(root);
  late();
  expect(root.state.isRefreshing).toBe(true);
  next();
  expect(root.state.isRefreshing).toBe(false);
  hanging();
});
