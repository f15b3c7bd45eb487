const ESCAPES: Record<string, string> = {
  '&': '&amp;',
  '<': '&lt;',
  '>': '&gt;',
  '"': '&quot;',
  "'": '&#39;',
};
const BARE_TAG = /&lt;(\/?(?:b|strong|i|em|p|ul|ol|li)|br ?\/?)&gt;/g;

/**
 * Alerts, toasts and overlays read their messages as HTML. This keeps plain formatting tags and escapes everything
 * else, since values from outside may stand in a message.
 */
export function ownMarkup(text: string): string {
  return text.replace(/[&<>"']/g, (character) => ESCAPES[character]).replace(BARE_TAG, '<$1>');
}
