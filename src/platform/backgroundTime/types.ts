/** Lets a request end, and what follows it begin, when the app is left meanwhile. Returns what it was given. */
export type FinishInBackground = <Result>(request: Promise<Result>) => Promise<Result>;
