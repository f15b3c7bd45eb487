import { PRIMARY_OUTLET, type UrlTree } from '@angular/router';

/**
 * The path of a link that anybody may have written. Its matrix parameters are dropped: pages use them to hand records
 * to each other, so the link's author could choose what the agent sees and sends.
 */
export function pathFromOutside({ root }: UrlTree): string[] {
  const segments = root.children[PRIMARY_OUTLET]?.segments ?? [];
  return segments.map(({ path }) => path).filter(Boolean);
}
