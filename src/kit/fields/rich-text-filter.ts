import { ALLOWED_HTML, createPurifier } from '../html/sanitize-html';

const ALLOWED = {
  ...ALLOWED_HTML,
  USE_PROFILES: false as const,
  ALLOWED_TAGS: [
    ...['br', 'u', 'p', 'div', 'span', 'strong', 'em', 'ol', 'ul', 'li', 'blockquote', 'img', 'a'],
    // Without these a struck-out instruction would count again, and 10⁵ become 105.
    ...['s', 'strike', 'del', 'sub', 'sup'],
    // The purifier removes the parts of a table together with what stands in them.
    ...['table', 'caption', 'colgroup', 'col', 'thead', 'tbody', 'tfoot', 'tr', 'th', 'td'],
    ...['pre', 'code', 'hr'],
  ],
};

/** Older texts and other programs use other tags for the same. */
const REPLACED_TAGS: [RegExp, string][] = [
  [/<(\/?)b(?=[\s>])/gi, '<$1strong'],
  [/<(\/?)i(?=[\s>])/gi, '<$1em'],
  [/<(\/?)h[1-6](?=[\s>])/gi, '<$1p'],
];

const purifier = createPurifier();
purifier.addHook('beforeSanitizeAttributes', (node: Node) => {
  // A folded part would stay hidden, since the classes of its button are removed.
  const isFolded = node instanceof Element && node.matches('.ckeditor-spoiler-content');
  if (isFolded) node.removeAttribute('style');
});
purifier.addHook('uponSanitizeAttribute', (element, attribute) => {
  if (attribute.attrName === 'class' && !/^(pre|code)$/i.test(element.nodeName)) attribute.keepAttr = false;
});

/**
 * Cleans formatted text on its way into and out of the editor. Everything that could run is removed, headings become
 * text, and only code keeps its classes.
 */
export function filterRichText(html: string): string {
  const renamed = REPLACED_TAGS.reduce((text, [tag, name]) => text.replace(tag, name), html);
  // The server expects line breaks in this form, and so does the check for empty texts.
  return purifier.sanitize(renamed, ALLOWED).replaceAll('<br>', '<br />');
}

/** Returns the original text when the agent has changed nothing, since the editor removes headings. */
export function editedRichText(given: string, edited: string): string {
  return edited === filterRichText(given) ? given : edited;
}

/** An emptied editor still holds a line break or an empty block. */
export function isEmptyRichText(html: string): boolean {
  return !/<(img|table)\b/i.test(html) && !html.replace(/<[^>]*>|&nbsp;|\s/g, '');
}
