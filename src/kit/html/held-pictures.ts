import { sanitizedFragment } from './sanitize-html';

/** In place of a picture that is on its way. */
export const PLACEHOLDER = '/assets/bubbles-loader.svg';
export const MISSING_PICTURE = '/assets/icon/missing-picture.svg';
const ON_THIS_PHONE = /^(?:blob|data|capacitor):/i;

/**
 * Clean HTML for the screen whose pictures wait for the app to measure them: the web view would load one without an end
 * until it freezes.
 */
export function htmlWithHeldPictures(html: string): string {
  const fragment = sanitizedFragment(html);
  for (const image of fragment.querySelectorAll('img[src]')) {
    const address = image.getAttribute('src')!;
    if (ON_THIS_PHONE.test(address)) continue;
    image.setAttribute('data-held-src', address);
    image.setAttribute('src', PLACEHOLDER);
  }
  // Made in the fragment's own document, which loads nothing.
  const block = fragment.ownerDocument.createElement('div');
  block.append(fragment);
  return block.innerHTML;
}

/** The address of a picture that waits. Answered once. */
export function takePicture(image: HTMLImageElement): string | undefined {
  const address = image.dataset['heldSrc'];
  delete image.dataset['heldSrc'];
  return address;
}
