/** Within this time and distance a second tap belongs to the first. */
const MS = 300;
const PX = 40;

/** Where they come and go, something else lies under the finger, as with pages. */
const WINDOWS = ['Modal', 'Popover', 'Alert', 'ActionSheet'];
const CHANGES = [
  ...WINDOWS.flatMap((window) => [`ion${window}WillPresent`, `ion${window}WillDismiss`]),
  // The side menu's.
  ...['ionWillOpen', 'ionWillClose'],
];

/** What a finger aims at: the whole button or row, of which a part may be drawn anew. */
const AIM = 'a, button, input, textarea, [role], [tabindex]';

let last: MouseEvent | undefined;
let lastAim: Element | null = null;
let screenChangedAt = 0;

/**
 * Keeps off a page or window that has just opened, and off what a closed window uncovers, what was meant for the
 * screen before: a tap made there, and the second tap of a double tap. A slow phone hands them on late, so what counts
 * is when the finger was there. To be called once.
 */
export function stopFormerTaps(): void {
  // The first of the two moves the focus.
  for (const type of ['mousedown', 'click'] as const) document.addEventListener(type, judge, true);
  for (const change of CHANGES) document.addEventListener(change, rememberChange);
  // What has come by scrolling is what was looked for.
  document.addEventListener('scroll', () => (lastAim = null), { capture: true, passive: true });
}

/** Also covers the tapped spot of the outlet, lest what lies there lights up under the second tap. */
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

/** Also for work that a tap has begun, which its second half would begin again or undo. */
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

/** A button may also give way to something else on its own page, as "Show more" does to rows. */
function showsOthers({ timeStamp, clientX, clientY }: MouseEvent): boolean {
  if (timeStamp < screenChangedAt) return true;
  return !!lastAim && !lastAim.contains(document.elementFromPoint(clientX, clientY));
}

function isDoubleTap(first: MouseEvent, second: MouseEvent): boolean {
  const distance = Math.hypot(second.clientX - first.clientX, second.clientY - first.clientY);
  return distance < PX && second.timeStamp - first.timeStamp < MS;
}
