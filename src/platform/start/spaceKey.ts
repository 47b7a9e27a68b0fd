const roles = ['radio', 'checkbox', 'switch', 'tab'];

/** React Native for Web presses only buttons with Space. A keyboard user expects it of these roles too. */
export function pressOnSpace(): void {
  const onKeyDown = (event: KeyboardEvent) => {
    const { target } = event;
    const isControl = target instanceof HTMLDivElement && roles.includes(target.getAttribute('role') ?? '');
    if (event.key !== ' ' || !isControl) return;
    event.preventDefault();
    if (!event.repeat) target.click();
  };
  document.addEventListener('keydown', onKeyDown, { capture: true });
}
