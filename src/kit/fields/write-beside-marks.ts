import type { Jodit } from 'jodit';

/** The toolbar has no buttons that would end these. */
const MARKS = 's, strike, del, sub, sup';

/**
 * What is written beside a struck-out, raised or lowered part stands by itself. The browser would take it into the part,
 * and a new instruction would seem to be withdrawn.
 */
export function writeBesideMarks({ editor, s: selection }: Jodit): void {
  const area: HTMLElement = editor;
  /** The parts' texts when the agent last chose a place. */
  let texts = new Map<Element, string>();
  const noteTexts = () => {
    texts = new Map(Array.from(area.querySelectorAll(MARKS), (mark) => [mark, textIn(mark)]));
  };
  /** Whoever has changed a part is still correcting it. */
  const isCorrected = (mark: Element) => (texts.get(mark) ?? textIn(mark)) !== textIn(mark);

  /** Returns whether the cursor was moved. */
  const leave = (parts = MARKS): boolean => {
    const { range } = selection;
    const part = range.collapsed ? partAt(range, parts) : null;
    if (!part || !textIn(part) || isCorrected(part)) return false;
    const [before, after] = [document.createRange(), document.createRange()];
    before.setStart(part, 0);
    before.setEnd(range.startContainer, range.startOffset);
    after.setEnd(part, part.childNodes.length);
    after.setStart(range.startContainer, range.startOffset);
    if (textIn(before) && textIn(after)) return false;
    if (textIn(after)) selection.setCursorBefore(part);
    else selection.setCursorAfter(part);
    leave(parts);
    return true;
  };

  area.addEventListener('focus', noteTexts);
  area.addEventListener('pointerdown', noteTexts);
  // Before the editor itself reacts.
  area.addEventListener('compositionstart', () => leave(), true);
  area.addEventListener('paste', () => leave(`${MARKS}, a`), true);
  const beginLine = ({ key }: KeyboardEvent) => {
    if (key !== 'Enter') return;
    noteTexts();
    leave();
  };
  area.addEventListener('keydown', beginLine, true);
  area.addEventListener('beforeinput', (event) => {
    const { data, inputType, isComposing } = event;
    if (inputType !== 'insertText' || isComposing || !data || !leave()) return;
    // The browser still has the former place in mind.
    event.preventDefault();
    document.execCommand('insertText', false, data);
  });
}

/** The part that holds the cursor, ends just before it, or begins the line after it. */
function partAt({ startContainer, startOffset }: Range, parts: string): Element | null {
  const { childNodes } = startContainer;
  const before = childNodes[startOffset - 1] as Node | undefined;
  const isLineStart = !before || before.nodeName === 'BR';
  const place = startContainer instanceof Text && !startContainer.data && startContainer.previousSibling;
  const node = place || (isLineStart && childNodes[startOffset]) || before || startContainer;
  return (node instanceof Element ? node : node.parentElement)?.closest(parts) ?? null;
}

/** The editor puts invisible characters where the cursor shall stand. */
const textIn = (part: Element | Range): string =>
  (part instanceof Range ? part.toString() : part.textContent).replaceAll('\uFEFF', '');
