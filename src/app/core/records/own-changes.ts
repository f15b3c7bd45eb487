import { plainText } from '@app/core/shared/plain-text';
import type { CustomParameter } from '@kit/custom-parameters/custom-parameter';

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
 * The version from which the agent's changes count: the one with which the editor opened, or what they have tried to save
 * since, if the server has it although its answer got lost.
 *
 * @param tried the latest first.
 */
export const baseOf = <T extends object>(latest: T, opened: T, tried: readonly T[]): T =>
  tried.find((values) => !isSameValue(values, opened) && hasOwnChanges(latest, opened, values)) ?? opened;

/** The same for a formatted text. */
export function textBaseOf(theirs: string, opened: string, tried: readonly string[]): string {
  if (isSameText(opened, theirs)) return opened;
  return tried.find((text) => isSameText(text, theirs) || isBelow(text, theirs)) ?? opened;
}

function hasOwnChanges<T extends object>(latest: T, opened: T, edited: T): boolean {
  const own = withOwnChanges(latest, opened, edited);
  return (Object.keys(edited) as (keyof T)[]).every((key) =>
    isSameValue(listOf(own[key]), listOf(latest[key])),
  );
}

/** What to send of a formatted text: the agent's own, or nothing when somebody else has changed it too. */
export function ownText(theirs: string, base: string, edited: string): string | undefined {
  if (edited === base) return theirs;
  if ([base, edited].some((known) => isSameText(known, theirs))) return edited;
  return isBelow(base, theirs) ? bothTexts(closed(theirs).slice(0, -below(base).length), edited) : undefined;
}

/** Whether two values of a custom parameter look the same to the agent. */
export const isSameParameter = (
  fieldType: CustomParameter['field_type'],
  one: unknown,
  other: unknown,
): boolean =>
  fieldType === 'fttext'
    ? isSameText((one ?? '') as string, (other ?? '') as string)
    : isSameValue(one, other);

/**
 * A custom parameter as the server has it, with the agent's change. Where nobody can be asked, both versions of a formatted
 * text are kept.
 */
export function ownValue(
  { field_type, value }: Pick<CustomParameter, 'field_type' | 'value'>,
  opened: unknown,
  edited: unknown,
  tried: readonly unknown[] = [],
): unknown {
  if (field_type !== 'fttext') {
    const [latest, before, ...sent] = [value, opened, ...tried].map((known) => ({ value: known }));
    return withOwnChanges(latest, baseOf(latest, before, sent), { value: edited }).value;
  }
  const [theirs, before, mine, ...sent] = [value, opened, edited, ...tried].map(
    (text) => (text ?? '') as string,
  );
  return ownText(theirs, textBaseOf(theirs, before, [mine, ...sent]), mine) ?? bothTexts(theirs, mine);
}

export const bothTexts = (theirs: string, mine: string): string =>
  theirs && mine ? closed(theirs) + below(mine) : theirs || mine;

const below = (mine: string): string => '<br /><br />' + closed(mine);

/** Whether `bothTexts` has set a text below another one before. */
const isBelow = (mine: string, theirs: string): boolean => !!mine && closed(theirs).endsWith(below(mine));

/** Only what is seen counts, since the server may write the same text with other tags. */
export const isSameText = (one: string, other: string): boolean => seenIn(one) === seenIn(other);

function seenIn(html: string): string {
  // A picture's address may have another query each time.
  const marks = Array.from(
    parsed(html).querySelectorAll('img, a, s, strike, del, sub, sup, [style*="line-through"]'),
    (element) =>
      element.getAttribute('src')?.split('?')[0] ?? element.getAttribute('href') ?? element.textContent,
  );
  // Tags can stand within a word, where `plainText` sets a space.
  return [plainText(html), ...marks].join().replace(/\s/g, '');
}

/**
 * Whatever a text leaves open, for example a comment, would swallow the text after it. Line breaks are written as the editor
 * writes them.
 */
const closed = (html: string): string => parsed(html).innerHTML.replaceAll('<br>', '<br />');

/** Without its own tag the body would lose styles with which a text begins. */
const parsed = (html: string): HTMLElement =>
  new DOMParser().parseFromString(`<body>${html}`, 'text/html').body;
