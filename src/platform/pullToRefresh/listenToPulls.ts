/** So far a list has to be pulled to be fetched again. */
export const fullPull = 64;
/** The list follows the finger at half its speed, as on phones. */
const drag = 0.5;
/** Less than this is a tap with an unsteady hand. */
const minMove = 8;

/**
 * Reports how far the finger, or the mouse, pulls a list at its top, and whether it was let go in time. What
 * scrolls is the frame's first child.
 */
export function listenToPulls(frame: HTMLElement, onPull: (distance: number) => void, onRefresh: () => void) {
  const listening = new AbortController();
  const listen = { signal: listening.signal, passive: true };
  let start: number | null = null;
  let pulled = 0;
  let suppressClick = false;

  const begin = (y: number) => {
    suppressClick = false;
    start = (frame.firstElementChild?.scrollTop ?? 0) <= 0 ? y : null;
  };
  const move = (y: number) => {
    if (start === null) return;
    const moved = y - start;
    if (pulled === 0 && moved < minMove) return;
    pulled = Math.max(moved, 0) * drag;
    onPull(Math.min(pulled, fullPull));
  };
  const end = () => {
    if (pulled >= fullPull) onRefresh();
    suppressClick = pulled > 0;
    start = null;
    pulled = 0;
    onPull(0);
  };

  const finger = (event: TouchEvent) => event.touches[0]?.clientY ?? 0;
  frame.addEventListener('touchstart', (event) => begin(finger(event)), listen);
  frame.addEventListener('touchmove', (event) => move(finger(event)), listen);
  frame.addEventListener('touchend', end, listen);
  frame.addEventListener('touchcancel', end, listen);
  frame.addEventListener('mousedown', (event) => begin(event.clientY), listen);
  window.addEventListener('mousemove', (event) => move(event.clientY), listen);
  window.addEventListener('mouseup', () => start !== null && end(), listen);
  // The click that ends a pull is no tap on what lies under it.
  frame.addEventListener('click', (event) => suppressClick && event.stopPropagation(), { ...listen, capture: true });
  return () => listening.abort();
}
