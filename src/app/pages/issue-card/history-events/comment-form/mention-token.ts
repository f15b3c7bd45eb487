/** "@" with the beginning of a name. The server knows names in these letters only. */
export const MENTION_PATTERN = /@([a-zа-я0-9]*)/gi;

/** What follows the last "@" of the text. */
export function lastMentionToken(text: string): string {
  return [...text.matchAll(MENTION_PATTERN)].at(-1)?.[1] ?? '';
}

/** Nothing when the text does not end in a mention. */
export function openMention(text: string): string | null {
  const token = lastMentionToken(text);
  return text.endsWith(`@${token}`) ? token : null;
}
