/** What a browser takes for the beginning of a tag, with all that follows. */
const TAG_START = /<(?=[a-z/!?])/gi;
const WRITTEN_TAG_START = /&lt;(?=[a-z/!?])/gi;

/**
 * Comments and descriptions travel as HTML, in which a line break is a tag. What an agent writes is none: "U<Umin"
 * would end at the "U".
 */
export const TextNormalizer = {
  replaceLineWrap: (text: string): string => text.replace(TAG_START, '&lt;').replaceAll('\n', '<br>'),
  restoreLineWrap: (text: string): string => text.replaceAll('<br>', '\n').replace(WRITTEN_TAG_START, '<'),
};
