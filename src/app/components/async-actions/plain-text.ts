/** The words of a rich text on one line. The markup is only read: nothing in it loads or runs. */
export function plainText(html: string): string {
  const { body } = new DOMParser().parseFromString(html, 'text/html');
  for (const element of body.querySelectorAll('*')) element.append(' ');
  return body.textContent.replace(/\s+/g, ' ').trim();
}
