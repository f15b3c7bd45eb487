import type { Jodit } from 'jodit';

/** The toolbar has no buttons that would end these. */
const MARKS = 's, strike, del, sub, sup';

/**
 * What is written behind a struck-out, raised or lowered part stands by itself. The browser would take it into the part,
 * and a new instruction would seem to be withdrawn.
 */
export function writeBehindMarks({ editor, s: selection }: Jodit): void {
  const area: HTMLElement = editor;
  const leaveMarks = () => {
    for (let mark = markBefore(selection.range); mark; mark = markBefore(selection.range)) {
      selection.setCursorAfter(mark);
    }
  };
  // Before the editor itself reacts.
  area.addEventListener('compositionstart', leaveMarks, true);
  area.addEventListener('keydown', (event) => writes(event) && leaveMarks(), true);
}

const writes = ({ key, ctrlKey, metaKey }: KeyboardEvent): boolean =>
  key === 'Enter' || (key.length === 1 && !ctrlKey && !metaKey);

/** The part at whose end the cursor is. Whoever has emptied it writes something else in its place. */
function markBefore({ collapsed, startContainer, startOffset }: Range): Element | null {
  const element = startContainer instanceof Element ? startContainer : startContainer.parentElement;
  const mark = element?.closest(MARKS);
  if (!collapsed || !mark || !textIn(mark)) return null;
  const rest = document.createRange();
  rest.setStart(startContainer, startOffset);
  rest.setEnd(mark, mark.childNodes.length);
  return textIn(rest) ? null : mark;
}

/** The editor puts invisible characters where the cursor shall stand. */
const textIn = (part: Element | Range): string =>
  (part instanceof Range ? part.toString() : part.textContent).replaceAll('\uFEFF', '');
