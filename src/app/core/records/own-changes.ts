import { plainText } from '@app/core/shared/plain-text';

type Entry = { id?: unknown } | string | number;

/**
 * The latest version with only what the agent has changed since the editor opened, so that nobody else's change is undone.
 * In a list only the entries change that the agent has added or removed. Any other value is replaced as a whole.
 */
export function withOwnChanges<T extends object>(latest: T, opened: T, edited: T): T {
  const changed = (Object.keys(edited) as (keyof T)[])
    .filter((key) => !isSameValue(opened[key], edited[key]))
    .map((key) => [key, merged(latest[key], opened[key], edited[key])]);
  return { ...latest, ...(Object.fromEntries(changed) as Partial<T>) };
}

function merged(latest: unknown, opened: unknown, edited: unknown): unknown {
  return Array.isArray(edited) ? mergedList(listOf(latest), listOf(opened), edited as Entry[]) : edited;
}

function mergedList(latest: Entry[], opened: Entry[], edited: Entry[]): Entry[] {
  const removed = without(opened, edited);
  const added = without(without(edited, opened), latest);
  return [...without(latest, removed), ...added];
}

/** A list with one entry can come as the entry alone. */
const listOf = (value: unknown): Entry[] => ([value ?? []].flat() as Entry[]).filter((entry) => entry !== '');

function without(entries: Entry[], others: Entry[]): Entry[] {
  const keys = new Set(others.map(keyOf));
  return entries.filter((entry) => !keys.has(keyOf(entry)));
}

const keyOf = (entry: Entry): string => String(typeof entry === 'object' ? entry.id : entry);

/** An empty list is no value, and an id can be a number in one place and a text in another. */
export const isSameValue = (one: unknown, other: unknown): boolean => textOf(one) === textOf(other);

function textOf(value: unknown): string {
  const isEmpty = value == null || (Array.isArray(value) && !value.length);
  return JSON.stringify(isEmpty ? '' : typeof value === 'number' ? String(value) : value);
}

/**
 * Whether two people have changed a formatted text at once. The one who sends theirs last must not replace the other's
 * unseen. Only what is seen counts, since the server may write the same text with other tags.
 */
export const clashes = (theirs: unknown, opened: unknown, edited: unknown): boolean =>
  [opened, edited].every((known) => seenIn(known) !== seenIn(theirs));

function seenIn(value: unknown): string {
  const html = (value ?? '') as string;
  // Tags can stand within a word, where `plainText` sets a space.
  return [plainText(html).replaceAll(' ', ''), html.match(/<img/gi)?.length].join();
}

export const bothTexts = (theirs: unknown, mine: unknown): string =>
  [theirs, mine].filter(Boolean).join('<br /><br />');
