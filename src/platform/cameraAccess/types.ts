/**
 * Whether a live camera may run. Where the person hasn't decided yet, the system asks them after `delay` milliseconds.
 * `onRefused` runs once the camera is refused, or at once if it has been.
 */
export type UseCameraAccess = (delay?: number, onRefused?: () => void) => boolean;
