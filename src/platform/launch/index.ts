/** The phone looks for the root component and the push handler as soon as the bundle has run. */
export function launch(begin: () => void): void {
  begin();
}
