import { phone } from '../browserPhone';

/** A page can't close itself: it says that the app has, and lets the person return to it as on a phone. */
export function showClosedPage(): void {
  const page = document.createElement('dialog');
  page.style.cssText = `width: 100%; height: 100%; max-width: none; max-height: none; padding: 0; border: 0;
    display: grid; place-content: center; gap: 16px; font: 16px system-ui; color: #fff; background: #26222a`;
  const button = Object.assign(document.createElement('button'), { textContent: 'Open it again' });
  button.style.cssText = 'padding: 12px 20px; border: 0; border-radius: 10px; font: inherit; cursor: pointer';
  button.onclick = () => page.close();
  page.onclose = () => {
    page.remove();
    phone.closed = false;
    phone.setAppState('active');
  };
  page.append('The app has closed.', button);
  document.body.append(page);
  page.showModal();
  phone.closed = true;
  phone.setAppState('background');
}
