/** Comments and descriptions travel as HTML, in which a line break is a tag. */
export const TextNormalizer = {
  replaceLineWrap: (text: string): string => text.replaceAll('\n', '<br>'),
  restoreLineWrap: (text: string): string => text.replaceAll('<br>', '\n'),
};
