import { find } from 'linkifyjs';

const HAS_SCHEME = /^(?:https?|ftp|mailto):/i;
const NOT_LINKED = 'a, button, textarea';

/** Turns typed text into HTML in which addresses are links. */
export function linkedText(text: string): string {
  const block = document.createElement('div');
  block.textContent = text;
  linkAddressesIn(block);
  return block.innerHTML;
}

/** Looks only at visible text, not at attributes or existing links. */
export function linkAddressesIn(root: Node): void {
  const walker = document.createTreeWalker(root, NodeFilter.SHOW_TEXT);
  const texts: Text[] = [];
  while (walker.nextNode()) texts.push(walker.currentNode as Text);
  texts.filter((text) => !text.parentElement?.closest(NOT_LINKED)).forEach(linkAddresses);
}

function linkAddresses(text: Text): void {
  const addresses = find(text.data).filter(({ type, value }) => type === 'email' || HAS_SCHEME.test(value));
  // Begins with the last one, so that the positions of the others stay right.
  for (const { start, end, href } of addresses.reverse()) {
    const address = text.splitText(start);
    address.splitText(end - start);
    const link = text.ownerDocument.createElement('a');
    link.href = href;
    link.target = '_blank';
    link.rel = 'noopener';
    address.replaceWith(link);
    link.append(address);
  }
}
