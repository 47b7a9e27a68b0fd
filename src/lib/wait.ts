/** Resolves after so many milliseconds; 0 means the next turn of the script thread. */
export const wait = (milliseconds: number): Promise<void> =>
  new Promise((resolve) => {
    setTimeout(resolve, milliseconds);
  });
