/**
 * Numbers the requests of one kind. `begin` starts one and gives the question "is this still the newest?", so that an
 * answer which was overtaken by a later request is dropped.
 */
export function newestOnly() {
  let newest = 0;
  return {
    begin(): () => boolean {
      const mine = ++newest;
      return () => mine === newest;
    },
    /** Drops whatever is under way, as when the screen closes. */
    dropAll() {
      newest += 1;
    },
  };
}
