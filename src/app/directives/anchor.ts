/**
 * Finds the element to which a link like "#part" leads. Compared by attribute, since ids that people typed may be no
 * valid selectors.
 */
export function anchorIn(text: ParentNode, id: string): Element | undefined {
  return Array.from(text.querySelectorAll('[id]')).find((element) => element.id === id);
}
