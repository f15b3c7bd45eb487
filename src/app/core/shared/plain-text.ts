/** The text of HTML on one line. Nothing in the HTML loads or runs. */
export function plainText(html: string): string {
  const { body } = new DOMParser().parseFromString(html, 'text/html');
  for (const element of body.querySelectorAll('*')) element.append(' ');
  return body.textContent.replace(/\s+/g, ' ').trim();
}
