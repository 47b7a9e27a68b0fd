import { phone } from '../browserPhone';

const guard = 'backKey';

/**
 * The browser's Back button and Escape are the phone's back key. An entry in the history catches the button; when the
 * app doesn't take the press, the browser goes on to the page before, as a phone leaves the app.
 */
export function pressBackOnHistory(): void {
  if (history.state !== guard) history.pushState(guard, '');
  window.addEventListener('popstate', ({ state }) => {
    if (state === guard) return;
    if (phone.pressBack()) history.pushState(guard, '');
    else history.back();
  });
  // Where there was no page to go back to, the next press is caught again.
  document.addEventListener('click', () => history.state === guard || history.pushState(guard, ''), { capture: true });
  // In the capture phase: text inputs keep their keys to themselves.
  document.addEventListener(
    'keydown',
    ({ key, repeat, isComposing }) => key === 'Escape' && !repeat && !isComposing && phone.pressBack(),
    { capture: true },
  );
}
