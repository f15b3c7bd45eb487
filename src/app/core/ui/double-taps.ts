/** Within this time and distance a second tap belongs to the first. */
const MS = 300;
const PX = 40;

let last = { clientX: 0, clientY: 0, timeStamp: -MS };

/** To be called once. */
export function rememberTaps(): void {
  document.addEventListener('click', (click) => click.detail > 0 && (last = click), true);
}

/** Keeps the second tap of a double tap off the page that the first one has opened. */
export function coverTappedSpot(outlet: HTMLElement): void {
  const left = MS - (performance.now() - last.timeStamp);
  if (left <= 0) return;
  const cover = document.createElement('div');
  cover.className = 'tapped-spot';
  Object.assign(cover.style, {
    inset: `${last.clientY - PX}px auto auto ${last.clientX - PX}px`,
    width: `${2 * PX}px`,
    height: `${2 * PX}px`,
  });
  outlet.append(cover);
  setTimeout(() => cover.remove(), left);
}
