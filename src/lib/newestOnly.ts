/**
 * Numbers the requests of one kind. `begin` starts one and returns a check whether it is still the newest,
 * so that a response which was overtaken by a later request is dropped.
 */
export function newestOnly() {
  let newest = 0;
  return {
    begin(): () => boolean {
      const mine = ++newest;
      return () => mine === newest;
    },
    /** Makes every pending request stale, as when the screen closes. */
    dropAll() {
      newest += 1;
    },
  };
}
