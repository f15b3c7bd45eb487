import createDOMPurify from 'dompurify';

/*
 * What comes out of the server is written by people outside the account too. It keeps its formatting (also the
 * classes, ids, inline styles and data attributes that spoilers, anchors and mentions live on), and nothing that
 * runs, sends a form or restyles the app. Pictures may come from this phone: "blob:" and the app shell's scheme.
 */
export const ALLOWED_HTML = {
  USE_PROFILES: { html: true },
  FORBID_TAGS: ['style', 'form', 'dialog'],
  // What puts an element over the page or into a component, lets it press the app's own buttons, takes the web view
  // elsewhere, or makes a sound before anybody taps: phones let the app's own pages do so.
  FORBID_ATTR: [
    ...['download', 'autoplay'],
    ...['popover', 'popovertarget', 'popovertargetaction', 'command', 'commandfor'],
    ...['slot', 'part', 'exportparts', 'for', 'list'],
    // Pictures that nobody measures: one without an end would freeze the app.
    ...['srcset', 'poster', 'background'],
  ],
  ADD_ATTR: ['target'],
  ALLOWED_URI_REGEXP: /^(?:(?:https?|ftp|mailto|tel|sms|blob|capacitor):|[^a-z]|[a-z+.-]+(?:[^a-z+.:-]|$))/i,
};

/** By these classes the libraries of the app find and lay out pages, sliders and maps. */
const LIBRARY_CLASS = /^(?:ion-|swiper|leaflet-)/;

/** A style that fetches a picture, or may: one in other letters, or one that a variable brings, whose value is empty. */
const LOADS = /url\(|\\|^$/i;

/** An instance of its own for each use: hooks of the shared one would change what the others keep. */
export function createPurifier(): ReturnType<typeof createDOMPurify> {
  const purifier = createDOMPurify(window);
  purifier.addHook('afterSanitizeAttributes', (element) => {
    if (element.hasAttribute('target')) element.setAttribute('rel', 'noopener');
    // A button with a picture.
    if (element instanceof HTMLInputElement) element.removeAttribute('src');
    if (element instanceof HTMLElement) keepInPlace(element);
  });
  return purifier;
}

/** A text must neither lie over the app's own buttons nor hide behind the edges of its block. */
function keepInPlace({ classList, style }: HTMLElement): void {
  classList.remove(...Array.from(classList).filter((name) => LIBRARY_CLASS.test(name)));
  style.removeProperty('position');
  for (const name of Array.from(style)) {
    const value = style.getPropertyValue(name);
    if (LOADS.test(value) || (name.startsWith('margin') && value.includes('-'))) style.removeProperty(name);
  }
}

const purifier = createPurifier();

/** The one way for HTML from outside to become HTML on the screen; and as elements, which load nothing as yet. */
export function sanitizedHtml(html: string): string {
  return purifier.sanitize(html, ALLOWED_HTML);
}

export function sanitizedFragment(html: string): DocumentFragment {
  return purifier.sanitize(html, { ...ALLOWED_HTML, RETURN_DOM_FRAGMENT: true })!;
}
