import { ALLOWED_HTML, createPurifier } from '../html/sanitize-html';

const ALLOWED = {
  ...ALLOWED_HTML,
  USE_PROFILES: false as const,
  ALLOWED_TAGS: [
    ...['br', 'u', 'p', 'div', 'span', 'strong', 'em', 'ol', 'ul', 'li', 'blockquote', 'img'],
    ...['table', 'tbody', 'tr', 'th', 'td', 'pre', 'code'],
  ],
};

/** Older texts and other programs write the same things in other words. */
const REPLACED_TAGS: [RegExp, string][] = [
  [/<(\/?)b(?=[\s>])/gi, '<$1strong'],
  [/<(\/?)i(?=[\s>])/gi, '<$1em'],
  [/<(\/?)h[1-6](?=[\s>])/gi, '<$1p'],
];

const purifier = createPurifier();
purifier.addHook('beforeSanitizeAttributes', (node: Node) => {
  // What lies folded away would never be seen again: its switch is known by classes, which go.
  const isFolded = node instanceof Element && node.matches('.ckeditor-spoiler-content');
  if (isFolded) node.removeAttribute('style');
});
purifier.addHook('uponSanitizeAttribute', (element, attribute) => {
  if (attribute.attrName === 'class' && !/^(pre|code)$/i.test(element.nodeName)) attribute.keepAttr = false;
});

/**
 * What formatted text may hold, on its way into the editor and out of it. Everything that could run goes, links
 * and headings leave their text, and classes survive on code only.
 */
export function filterRichText(html: string): string {
  const renamed = REPLACED_TAGS.reduce((text, [tag, name]) => text.replace(tag, name), html);
  // The server and the check for empty texts know the line break in this form.
  return purifier.sanitize(renamed, ALLOWED).replaceAll('<br>', '<br />');
}

/** Who only looked at a text in the editor, or took everything back, must not save it without its links. */
export function editedRichText(given: string, edited: string): string {
  return edited === filterRichText(given) ? given : edited;
}

/** Nothing to read and nothing to see: an editor that was emptied keeps a line break or an empty block. */
export function isEmptyRichText(html: string): boolean {
  return !/<(img|table)\b/i.test(html) && !html.replace(/<[^>]*>|&nbsp;|\s/g, '');
}
