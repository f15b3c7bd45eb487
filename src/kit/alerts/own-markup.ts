const ESCAPES: Record<string, string> = {
  '&': '&amp;',
  '<': '&lt;',
  '>': '&gt;',
  '"': '&quot;',
  "'": '&#39;',
};
const BARE_TAG = /&lt;(\/?(?:b|strong|i|em|p|ul|ol|li)|br ?\/?)&gt;/g;

/**
 * Alerts, toasts and overlays read their messages as HTML. Our texts need no more of it than bare formatting
 * tags; all else came in with a value and is shown as it was written.
 */
export function ownMarkup(text: string): string {
  return text.replace(/[&<>"']/g, (character) => ESCAPES[character]).replace(BARE_TAG, '<$1>');
}
