/** The phone starts the registered root component by itself. */
export function start(_name: string): void {}
