/** Less than this is a click with an unsteady hand. */
const minDrag = 8;

/**
 * Calls back when a swiped page has settled, as phones do. Browsers scroll by finger and wheel alone, so a
 * mouse drags the pages here.
 */
export function listenToSwipes(node: HTMLElement, onSwipeEnd: (x: number) => void): () => void {
  const listening = new AbortController();
  const listen = { signal: listening.signal, passive: true };
  let movedByHand = false;
  let drag: { fromX: number; fromLeft: number; moving: boolean } | null = null;
  let dragged = false;

  const byHand = () => {
    movedByHand = true;
  };
  node.addEventListener('touchstart', byHand, listen);
  node.addEventListener('wheel', byHand, listen);
  node.addEventListener('keydown', byHand, listen);

  node.addEventListener(
    'scrollend',
    () => {
      if (drag) return;
      node.style.removeProperty('scroll-snap-type');
      if (movedByHand) onSwipeEnd(node.scrollLeft);
      movedByHand = false;
    },
    listen,
  );

  node.addEventListener(
    'pointerdown',
    (event) => {
      dragged = false;
      if (event.pointerType !== 'mouse' || event.button !== 0) return;
      drag = { fromX: event.clientX, fromLeft: node.scrollLeft, moving: false };
    },
    listen,
  );
  window.addEventListener(
    'pointermove',
    (event) => {
      if (!drag) return;
      const moved = drag.fromX - event.clientX;
      if (!drag.moving && Math.abs(moved) < minDrag) return;
      drag.moving = true;
      node.style.setProperty('scroll-snap-type', 'none');
      node.scrollLeft = drag.fromLeft + moved;
    },
    listen,
  );
  window.addEventListener(
    'pointerup',
    (event) => {
      if (drag?.moving) {
        const moved = drag.fromX - event.clientX;
        const pages = Math.abs(moved) > node.clientWidth / 5 ? Math.sign(moved) : 0;
        movedByHand = true;
        dragged = true;
        node.scroll({ left: drag.fromLeft + pages * node.clientWidth, behavior: 'smooth' });
      }
      drag = null;
    },
    listen,
  );
  // The click that ends a drag is no tap on what lies under it.
  node.addEventListener('click', (event) => dragged && event.stopPropagation(), {
    signal: listening.signal,
    capture: true,
  });

  return () => listening.abort();
}
