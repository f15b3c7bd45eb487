/** The server gives the reasons of a refusal as a text, as a list, or by field. */
export function refusalText(reasons: unknown): string {
  if (reasons == null) return '';
  if (typeof reasons !== 'object') return `${reasons as string}`;
  return Object.values(reasons).map(refusalText).filter(Boolean).join(', ');
}
