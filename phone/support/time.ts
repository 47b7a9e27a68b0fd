import { act, screen } from '@testing-library/react-native';
import { Dimensions } from 'react-native';
import { expectNoComplaints } from './complaints';
import { abandonNatives, nativesIdle } from './native';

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

async function passStep(): Promise<void> {
  await act(async () => {
    layOut();
    await nativesIdle();
    await jest.advanceTimersByTimeAsync(step);
  });
}

let stepUnderWay: Promise<void> | null = null;
let testsEnded = 0;

/** Runs the fake clock forward. Requests take no time on it, so a response that the school holds back would hang. */
export async function letTimePass(milliseconds: number): Promise<void> {
  const test = testsEnded;
  for (let passed = 0; passed < milliseconds; passed += step) {
    await (stepUnderWay = passStep());
    // A test that has timed out stays here for good: it would meddle with the next one.
    if (test !== testsEnded) await new Promise(() => undefined);
    stepUnderWay = null;
    expectNoComplaints();
  }
}

/** Ends the step that a test leaves behind when it times out: React complains of a second one beside it. */
export async function endTest(): Promise<void> {
  testsEnded++;
  if (!stepUnderWay) return;
  abandonNatives();
  await stepUnderWay.catch(() => undefined);
  stepUnderWay = null;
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
