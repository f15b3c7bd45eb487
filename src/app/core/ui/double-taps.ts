/** A tap within this time and distance of another one is the second half of a double tap. */
const MS = 300;
const PX = 40;

/** When one of these opens or closes, the next tap would hit something else than the agent aimed at. */
const WINDOWS = ['Modal', 'Popover', 'Alert', 'ActionSheet'];
const CHANGES = [
  ...WINDOWS.flatMap((window) => [`ion${window}WillPresent`, `ion${window}WillDismiss`]),
  // Events of the side menu.
  ...['ionWillOpen', 'ionWillClose'],
];

/** The tapped button or row. Parts of it may be drawn again between two taps. */
const AIM = 'a, button, input, textarea, [role], [tabindex]';

let last: MouseEvent | undefined;
let lastAim: Element | null = null;
let screenChangedAt = 0;

/**
 * Ignores taps that were meant for the screen before: those made before a page or window opened or closed, and the
 * second half of a double tap. A slow phone delivers taps late, so the time at which the finger touched counts. Call it
 * once.
 */
export function stopFormerTaps(): void {
  // Mousedown comes first and moves the focus.
  for (const type of ['mousedown', 'click'] as const) document.addEventListener(type, judge, true);
  for (const change of CHANGES) document.addEventListener(change, rememberChange);
  // After scrolling the agent aims at something new.
  document.addEventListener('scroll', () => (lastAim = null), { capture: true, passive: true });
}

/**
 * Call it when a page changes. It covers the tapped spot for a moment, so that nothing there lights up under the second
 * half of a double tap.
 */
export function rememberPageChange(outlet: HTMLElement): void {
  rememberChange();
  const left = last ? last.timeStamp + MS - screenChangedAt : 0;
  if (!last || left <= 0) return;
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

/** Call it also when a tap begins some work, which the second half of a double tap would begin again or undo. */
export function rememberChange(): void {
  screenChangedAt = performance.now();
}

function judge(tap: MouseEvent): void {
  const isByKey = tap.detail === 0;
  if (isByKey) return;
  if (tap.timeStamp < screenChangedAt || (last && isDoubleTap(last, tap) && showsOthers(last))) {
    tap.preventDefault();
    tap.stopPropagation();
  } else if (tap.type === 'click') {
    last = tap;
    lastAim = (tap.target as Element).closest(AIM);
  }
}

/**
 * Whether the first tap has changed what lies under the finger. A button can also be replaced without a new page, as
 * "Show more" is by rows.
 */
function showsOthers({ timeStamp, clientX, clientY }: MouseEvent): boolean {
  if (timeStamp < screenChangedAt) return true;
  return !!lastAim && !lastAim.contains(document.elementFromPoint(clientX, clientY));
}

function isDoubleTap(first: MouseEvent, second: MouseEvent): boolean {
  const distance = Math.hypot(second.clientX - first.clientX, second.clientY - first.clientY);
  return distance < PX && second.timeStamp - first.timeStamp < MS;
}
