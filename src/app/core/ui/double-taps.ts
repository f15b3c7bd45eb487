/** Within this time and distance a second tap belongs to the first. */
const MS = 300;
const PX = 40;

let last: MouseEvent | undefined;
let hasOpenedPage = false;

/**
 * Keeps the second tap of a double tap off the page that the first one has opened. A slow phone hands it on late, so
 * what counts is when the finger was there. To be called once.
 */
export function stopSecondTaps(): void {
  // The first of the two moves the focus.
  for (const type of ['mousedown', 'click'] as const) document.addEventListener(type, judge, true);
}

export function rememberPageChange(): void {
  hasOpenedPage = true;
}

function judge(tap: MouseEvent): void {
  const isByKey = tap.detail === 0;
  if (isByKey) return;
  if (hasOpenedPage && last && isDoubleTap(last, tap)) {
    tap.preventDefault();
    tap.stopPropagation();
  } else if (tap.type === 'click') {
    last = tap;
    hasOpenedPage = false;
  }
}

function isDoubleTap(first: MouseEvent, second: MouseEvent): boolean {
  const distance = Math.hypot(second.clientX - first.clientX, second.clientY - first.clientY);
  return distance < PX && second.timeStamp - first.timeStamp < MS;
}
