import type { Jodit } from 'jodit';

/** The toolbar has no buttons that would end these. */
const MARKS = 's, strike, del, sub, sup';

/**
 * What is written beside a struck-out, raised or lowered part stands by itself. The browser would take it into the part,
 * and a new instruction would seem to be withdrawn.
 */
export function writeBesideMarks({ editor, s: selection }: Jodit): void {
  const area: HTMLElement = editor;
  /** The part in which the agent is writing. */
  let corrected: Element | null = null;

  /** Returns whether the cursor was moved. */
  const leaveMark = (): boolean => {
    const { range } = selection;
    const mark = range.collapsed ? markAt(range) : null;
    // Whoever has emptied a part writes something else in its place.
    if (!mark || mark === corrected || !textIn(mark)) return false;
    const [before, after] = [document.createRange(), document.createRange()];
    before.setStart(mark, 0);
    before.setEnd(range.startContainer, range.startOffset);
    after.setEnd(mark, mark.childNodes.length);
    after.setStart(range.startContainer, range.startOffset);
    if (textIn(before) && textIn(after)) return false;
    if (textIn(after)) selection.setCursorBefore(mark);
    else selection.setCursorAfter(mark);
    leaveMark();
    return true;
  };

  // Before the editor itself reacts.
  area.addEventListener('compositionstart', leaveMark, true);
  area.addEventListener('paste', leaveMark, true);
  area.addEventListener('keydown', ({ key }) => key === 'Enter' && leaveMark(), true);
  area.addEventListener('beforeinput', (event) => {
    const { data, inputType, isComposing } = event;
    if (inputType !== 'insertText' || isComposing || !data || !leaveMark()) return;
    // The browser still has the former place in mind.
    event.preventDefault();
    document.execCommand('insertText', false, data);
  });
  area.addEventListener('input', () => (corrected = markAt(selection.range)));
  area.addEventListener('pointerdown', () => (corrected = null));
}

/** The part that holds the cursor or ends just before it. */
function markAt({ startContainer, startOffset }: Range): Element | null {
  const node = startContainer.childNodes[startOffset - 1] ?? startContainer;
  return (node instanceof Element ? node : node.parentElement)?.closest(MARKS) ?? null;
}

/** The editor puts invisible characters where the cursor shall stand. */
const textIn = (part: Element | Range): string =>
  (part instanceof Range ? part.toString() : part.textContent).replaceAll('\uFEFF', '');
