/** Whether a live camera may run. Where the person hasn't decided yet, the system asks them after `delay` milliseconds. */
export type UseCameraAccess = (delay?: number) => boolean;
