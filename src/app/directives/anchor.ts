/** Where in a text a link like "#part" leads. Ids that people typed are not always fit for a selector. */
export function anchorIn(text: ParentNode, id: string): Element | undefined {
  return Array.from(text.querySelectorAll('[id]')).find((element) => element.id === id);
}
