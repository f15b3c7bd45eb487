import { PRIMARY_OUTLET, type UrlTree } from '@angular/router';

/**
 * The path of a link that anybody can have written, as the router reads it. Pages hand records to each other as
 * matrix parameters, so a link may carry none: whoever made it would choose what the agent sees and sends.
 */
export function pathFromOutside({ root }: UrlTree): string[] {
  const segments = root.children[PRIMARY_OUTLET]?.segments ?? [];
  return segments.map(({ path }) => path).filter(Boolean);
}
