/** "@" with the beginning of a name. The server has names in these letters only. */
export const MENTION_PATTERN = /@([a-zа-я0-9]*)/gi;

/** The text after the last "@". */
export function lastMentionToken(text: string): string {
  return [...text.matchAll(MENTION_PATTERN)].at(-1)?.[1] ?? '';
}

/** Returns the name that is being typed; null when the text does not end in a mention. */
export function openMention(text: string): string | null {
  const token = lastMentionToken(text);
  return text.endsWith(`@${token}`) ? token : null;
}
