import { linkAddressesIn } from '@kit/html/linked-html';
import { sanitizedFragment } from '@kit/html/sanitize-html';

/** How many characters of a long text are drawn at first. They fill more than the folded height. */
const BEGINNING = 20_000;

/**
 * Turns HTML of the server into safe elements. Addresses become links, and spoilers and wide content can be reached by
 * keyboard.
 */
export function richFragment(html: string): DocumentFragment {
  const fragment = sanitizedFragment(html);
  linkAddressesIn(fragment);
  for (const title of fragment.querySelectorAll<HTMLElement>('.ckeditor-spoiler-title')) {
    title.setAttribute('role', 'button');
    title.tabIndex = 0;
  }
  // A keyboard can scroll only what can have the focus.
  for (const wide of fragment.querySelectorAll<HTMLElement>('pre, table')) wide.tabIndex = 0;
  return fragment;
}

/** Never cuts within a tag, whose picture can be longer than the whole beginning. */
export function beginningOf(html: string): string {
  if (html.length <= BEGINNING) return html;
  const isInTag = html.lastIndexOf('<', BEGINNING - 1) > html.lastIndexOf('>', BEGINNING - 1);
  const end = isInTag ? html.indexOf('>', BEGINNING) + 1 : BEGINNING;
  return end ? html.slice(0, end) : html;
}
