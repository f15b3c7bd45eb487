import createDOMPurify from 'dompurify';

/*
 * What comes out of the server is written by people outside the account too. It keeps its formatting (also the
 * classes, ids, inline styles and data attributes that spoilers, anchors and mentions live on), and nothing that
 * runs, sends a form or restyles the app. Pictures may come from this phone: "blob:" and the app shell's scheme.
 */
export const ALLOWED_HTML = {
  USE_PROFILES: { html: true },
  FORBID_TAGS: ['style', 'form', 'dialog'],
  ADD_ATTR: ['target'],
  ALLOWED_URI_REGEXP: /^(?:(?:https?|ftp|mailto|tel|sms|blob|capacitor):|[^a-z]|[a-z+.-]+(?:[^a-z+.:-]|$))/i,
};

/** An instance of its own for each use: hooks of the shared one would change what the others keep. */
export function createPurifier(): ReturnType<typeof createDOMPurify> {
  const purifier = createDOMPurify(window);
  purifier.addHook('afterSanitizeAttributes', (element) => {
    if (element.hasAttribute('target')) element.setAttribute('rel', 'noopener');
    // A comment must not lie over the app's own buttons.
    if (element instanceof HTMLElement) element.style.removeProperty('position');
  });
  return purifier;
}

const purifier = createPurifier();

/** The one way for HTML from outside to become HTML on the screen. */
export function sanitizedHtml(html: string): string {
  return purifier.sanitize(html, ALLOWED_HTML);
}
