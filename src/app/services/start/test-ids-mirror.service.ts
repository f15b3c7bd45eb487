import { inject, Injectable } from '@angular/core';
import { Environment } from '@app/core/configuration/environment';

const TEST_ID = 'data-testid';
const LABEL = 'aria-label';

/** Copies the test ids into accessibility labels, for test tools that read only these. */
@Injectable({ providedIn: 'root' })
export class TestIdsMirrorService {
  private readonly environment = inject(Environment);

  start(): void {
    if (this.environment.isProduction()) return;
    mirrorAll(document.body);
    new MutationObserver((changes) => changes.forEach(mirrorChange)).observe(document.body, {
      childList: true,
      subtree: true,
      characterData: true,
      attributeFilter: [TEST_ID],
    });
  }
}

function mirrorChange({ type, target, addedNodes }: MutationRecord): void {
  const element = target instanceof Element ? target : target.parentElement;
  if (element) mirror(element);
  if (type === 'attributes') return;
  for (const node of addedNodes) if (node instanceof Element) mirrorAll(node);
}

function mirrorAll(root: Element): void {
  mirror(root);
  root.querySelectorAll(`[${TEST_ID}]`).forEach(mirror);
}

function mirror(element: Element): void {
  const testId = element.getAttribute(TEST_ID);
  if (!testId) return;
  const label = `${testId} ${ownText(element)}`.trim();
  if (element.getAttribute(LABEL) !== label) element.setAttribute(LABEL, label);
}

function ownText(element: Element): string {
  return [...element.childNodes]
    .filter((node) => node.nodeType === Node.TEXT_NODE)
    .map((node) => node.textContent)
    .join(' ')
    .replace(/\s+/g, ' ')
    .trim();
}
