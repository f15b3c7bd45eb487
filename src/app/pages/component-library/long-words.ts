const SHOWN_PIECES = 'app-library-example .stage, ion-modal, ion-alert, ion-action-sheet, ion-popover';
const WORD = /\p{L}{4,}/gu;
const LENGTH = 24;

/** Makes every word too long for its line, to show how components behave with long words and names. */
export function showLongWords(): () => void {
  const lengthened = new WeakMap<Text, string>();

  function lengthen(text: Text): void {
    if (lengthened.get(text) === text.data || !text.parentElement?.closest(SHOWN_PIECES)) return;
    const longText = text.data.replace(
      WORD,
      (word) => word + word.toLowerCase().repeat(LENGTH / word.length),
    );
    lengthened.set(text, longText);
    text.data = longText;
  }

  const observer = new MutationObserver((changes) => {
    changes.forEach(({ target, addedNodes }) => [target, ...addedNodes].flatMap(textsIn).forEach(lengthen));
  });
  observer.observe(document.body, { childList: true, characterData: true, subtree: true });
  textsIn(document.body).forEach(lengthen);
  return () => observer.disconnect();
}

function textsIn(node: Node): Text[] {
  if (node instanceof Text) return [node];
  const walker = document.createTreeWalker(node, NodeFilter.SHOW_TEXT);
  const texts: Text[] = [];
  while (walker.nextNode()) texts.push(walker.currentNode as Text);
  return texts;
}
