import { sanitizedFragment } from './sanitize-html';

/** Shown in place of a picture that is loading. */
export const PLACEHOLDER = '/assets/bubbles-loader.svg';
export const MISSING_PICTURE = '/assets/icon/missing-picture.svg';
const ON_THIS_PHONE = /^(?:blob|data|capacitor):/i;

/**
 * Makes HTML safe and replaces its pictures by placeholders. The app loads them later, since a picture without an end
 * would freeze the web view.
 */
export function htmlWithHeldPictures(html: string): string {
  const fragment = sanitizedFragment(html);
  for (const image of fragment.querySelectorAll('img[src]')) {
    const address = image.getAttribute('src')!;
    if (ON_THIS_PHONE.test(address)) continue;
    image.setAttribute('data-held-src', address);
    image.setAttribute('src', PLACEHOLDER);
  }
  // Made in the fragment's own document, in which nothing loads.
  const block = fragment.ownerDocument.createElement('div');
  block.append(fragment);
  return block.innerHTML;
}

/** The address of a waiting picture. The second call returns nothing. */
export function takePicture(image: HTMLImageElement): string | undefined {
  const address = image.dataset['heldSrc'];
  delete image.dataset['heldSrc'];
  return address;
}
