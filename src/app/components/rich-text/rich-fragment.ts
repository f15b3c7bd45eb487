import { linkAddressesIn } from '@kit/html/linked-html';
import { sanitizedFragment } from '@kit/html/sanitize-html';

/** What the agent reads at first of a very long text: more than the folded block is high. */
const BEGINNING = 20_000;

/** Server HTML as clean elements, with links, and with spoilers and wide content for the keyboard, too. */
export function richFragment(html: string): DocumentFragment {
  const fragment = sanitizedFragment(html);
  linkAddressesIn(fragment);
  for (const title of fragment.querySelectorAll<HTMLElement>('.ckeditor-spoiler-title')) {
    title.setAttribute('role', 'button');
    title.tabIndex = 0;
  }
  // The keyboard scrolls only what it can reach.
  for (const wide of fragment.querySelectorAll<HTMLElement>('pre, table')) wide.tabIndex = 0;
  return fragment;
}

/** Nothing is cut within a tag: a picture can be longer than the whole beginning. */
export function beginningOf(html: string): string {
  if (html.length <= BEGINNING) return html;
  const isInTag = html.lastIndexOf('<', BEGINNING - 1) > html.lastIndexOf('>', BEGINNING - 1);
  const end = isInTag ? html.indexOf('>', BEGINNING) + 1 : BEGINNING;
  return end ? html.slice(0, end) : html;
}
