import createDOMPurify from 'dompurify';

/*
 * What HTML from outside may hold: formatting, with the classes, ids, styles and data attributes that spoilers, anchors
 * and mentions need. Nothing that runs, sends a form or changes the app. Pictures may come from the phone ("blob:" and
 * the address of the app itself).
 */
export const ALLOWED_HTML = {
  USE_PROFILES: { html: true },
  FORBID_TAGS: ['style', 'form', 'dialog'],
  // These could cover the page, press the app's buttons, open another page, or play a sound by themselves.
  FORBID_ATTR: [
    ...['download', 'autoplay'],
    ...['popover', 'popovertarget', 'popovertargetaction', 'command', 'commandfor'],
    ...['slot', 'part', 'exportparts', 'for', 'list'],
    // These load pictures without measuring them, and one without an end would freeze the app.
    ...['srcset', 'poster', 'background'],
  ],
  ADD_ATTR: ['target'],
  ALLOWED_URI_REGEXP: /^(?:(?:https?|ftp|mailto|tel|sms|blob|capacitor):|[^a-z]|[a-z+.-]+(?:[^a-z+.:-]|$))/i,
};

/** The app's libraries find pages, sliders and maps by these classes. */
const LIBRARY_CLASS = /^(?:ion-|swiper|leaflet-)/;

/** Styles that load a picture, or may do so: also in escaped letters or by a variable, whose value is empty here. */
const LOADS = /url\(|\\|^$/i;

/** A few lines with many of these stop the web view for minutes. */
const EFFECTS = /shadow$|filter$/;

const LARGEST_SPAN = 50;

/** Each use has its own instance, since hooks of a shared one would apply to all. */
export function createPurifier(): ReturnType<typeof createDOMPurify> {
  const purifier = createDOMPurify(window);
  purifier.addHook('afterSanitizeAttributes', (element) => {
    if (element.hasAttribute('target')) element.setAttribute('rel', 'noopener');
    // An input of type "image" loads a picture.
    if (element instanceof HTMLInputElement) element.removeAttribute('src');
    if (element instanceof HTMLElement) keepInPlace(element);
    limitSpans(element);
  });
  return purifier;
}

/**
 * A few cells that claim to be thousands wide and high stop the web view. The properties hold what the browser reads in
 * the attributes: 1000 in "1000x", and 0 for a cell as high as all rows that follow. People write "100%" for a cell as wide
 * as its table, so a large width is reduced.
 */
function limitSpans(element: Element): void {
  if (element instanceof HTMLTableColElement && element.span > LARGEST_SPAN) element.removeAttribute('span');
  if (!(element instanceof HTMLTableCellElement)) return;
  if (element.colSpan > LARGEST_SPAN) element.colSpan = LARGEST_SPAN;
  if (!element.rowSpan || element.rowSpan > LARGEST_SPAN) element.removeAttribute('rowspan');
}

/** Keeps a text from covering the app's buttons, hiding outside its block or stopping the app by its looks. */
function keepInPlace({ classList, style }: HTMLElement): void {
  classList.remove(...Array.from(classList).filter((name) => LIBRARY_CLASS.test(name)));
  style.removeProperty('position');
  for (const name of Array.from(style)) {
    const value = style.getPropertyValue(name);
    const isNegative = name.startsWith('margin') && value.includes('-');
    if (isNegative || LOADS.test(value) || EFFECTS.test(name)) style.removeProperty(name);
  }
}

const purifier = createPurifier();

/**
 * All HTML from outside goes through this function, or through the next one, which returns elements that have loaded
 * nothing yet.
 */
export function sanitizedHtml(html: string): string {
  return purifier.sanitize(html, ALLOWED_HTML);
}

export function sanitizedFragment(html: string): DocumentFragment {
  return purifier.sanitize(html, { ...ALLOWED_HTML, RETURN_DOM_FRAGMENT: true })!;
}
