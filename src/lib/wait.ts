/** Resolves after a timeout; 0 means the next tick of the JS thread. */
export const wait = (milliseconds: number): Promise<void> =>
  new Promise((resolve) => {
    setTimeout(resolve, milliseconds);
  });
