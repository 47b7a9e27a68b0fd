import { appLifeCycle } from './appState';

/**
 * What the person answers to a prompt of the system. Android sometimes opens none, or loses the answer, when the app is
 * left or its window is created anew: a moment after the return to the app `otherwise` is taken in its place.
 */
export async function promptWithFallback<Answer>(
  prompt: Promise<Answer>,
  otherwise: () => Promise<Answer>,
): Promise<Answer> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  let unsubscribe = () => {};
  const missing = new Promise<void>((resolve) => {
    unsubscribe = appLifeCycle.onChange((state) => {
      clearTimeout(timer);
      if (state === 'active') timer = setTimeout(resolve, 1000);
    });
  });
  try {
    return await Promise.race([prompt, missing.then(otherwise)]);
  } finally {
    unsubscribe();
    clearTimeout(timer);
  }
}
