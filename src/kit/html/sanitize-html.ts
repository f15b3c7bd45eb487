import createDOMPurify from 'dompurify';

/*
 * An instance of our own: hooks and settings of the shared one would also change what the rich-text editor does.
 */
const purifier = createDOMPurify(window);

/*
 * What comes out of the server is written by people outside the account too. It keeps its formatting (also the
 * classes, ids, inline styles and data attributes that spoilers, anchors and mentions live on), and nothing that
 * runs, sends a form or restyles the app. Pictures may come from this phone: "blob:" and the app shell's scheme.
 */
const ALLOWED = {
  USE_PROFILES: { html: true },
  FORBID_TAGS: ['style', 'form', 'dialog'],
  ADD_ATTR: ['target'],
  ALLOWED_URI_REGEXP: /^(?:(?:https?|ftp|mailto|tel|sms|blob|capacitor):|[^a-z]|[a-z+.-]+(?:[^a-z+.:-]|$))/i,
};

purifier.addHook('afterSanitizeAttributes', (element) => {
  if (element.hasAttribute('target')) element.setAttribute('rel', 'noopener');
  // A comment must not lie over the app's own buttons.
  if (element instanceof HTMLElement) element.style.removeProperty('position');
});

/** The one way for HTML from outside to become HTML on the screen. */
export function sanitizedHtml(html: string): string {
  return purifier.sanitize(html, ALLOWED);
}
