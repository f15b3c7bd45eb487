/** A browser would take "<" before these characters for the beginning of a tag. */
const TAG_START = /<(?=[a-z/!?])/gi;
const WRITTEN_TAG_START = /&lt;(?=[a-z/!?])/gi;
/** And "&" for the beginning of a character: "&region=" in a link would become "®ion=". */
const REFERENCE_START = /&(?=#|[a-z])/gi;
const WRITTEN_REFERENCE_START = /&amp;(?=#|[a-z])/gi;

/**
 * Comments and descriptions are sent as HTML, with a tag for each line break. What an agent types is plain text:
 * without this "U<Umin" would be cut after the "U".
 */
export const TextNormalizer = {
  replaceLineWrap: (text: string): string =>
    text.replace(REFERENCE_START, '&amp;').replace(TAG_START, '&lt;').replaceAll('\n', '<br>'),
  restoreLineWrap: (text: string): string =>
    text.replaceAll('<br>', '\n').replace(WRITTEN_TAG_START, '<').replace(WRITTEN_REFERENCE_START, '&'),
};
