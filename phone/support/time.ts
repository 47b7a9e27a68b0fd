import { act, screen } from '@testing-library/react-native';
import { Dimensions } from 'react-native';
import { nativesIdle } from './native';

const step = 250;
const laidOut = new WeakSet<object>();

/** There is no layout here: each view with an `onLayout` is told once that it fills the window. */
function layOut(): void {
  const { width, height } = Dimensions.get('window');
  for (const view of screen.UNSAFE_root.findAll(({ type, props }) => typeof type === 'string' && props['onLayout'])) {
    if (!laidOut.has(view)) view.props['onLayout']({ nativeEvent: { layout: { x: 0, y: 0, width, height } } });
    laidOut.add(view);
  }
}

/** Runs the fake clock forward. Requests take no time on it, so a response that the school holds back would hang. */
export async function letTimePass(milliseconds: number): Promise<void> {
  for (let passed = 0; passed < milliseconds; passed += step) {
    await act(async () => {
      layOut();
      await nativesIdle();
      await jest.advanceTimersByTimeAsync(step);
    });
  }
}

/** Runs the clock until `check` no longer throws, and returns its result; gives up after 15 s of the app's time. */
export async function eventually<Result>(check: () => Result): Promise<Result> {
  for (let passed = 0; passed < 15_000; passed += step) {
    try {
      return check();
    } catch {
      await letTimePass(step);
    }
  }
  return check();
}
