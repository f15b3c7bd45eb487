import { expect, type Page } from '@playwright/test';
import type { AxeResults, ElementContext, RunOptions } from 'axe-core';
import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';

const SCRIPT = readFileSync(createRequire(import.meta.url).resolve('axe-core/axe.min.js'), 'utf8');

const STANDARDS = ['wcag2a', 'wcag2aa', 'wcag21a', 'wcag21aa', 'wcag22aa'];

/** Elements that can't satisfy a rule, by the rule's name. */
const EXCEPTIONS: Record<string, RegExp | undefined> = {
  // Pins of a map are as near to each other as their places; a sheet's handle is larger than it is drawn.
  'target-size': /leaflet-marker-icon|modal-handle/,
  // The browser lets the keyboard into a page that holds nothing but text.
  'scrollable-region-focusable': /inner-scroll/,
};

/** Returns the elements that break a rule, each with the rule. An empty list means that all is well. */
async function findings(page: Page): Promise<string[]> {
  // Shown completely at once, since a text that is fading in would count as too faint.
  await page.evaluate(() => {
    for (const animation of document.getAnimations()) {
      if (Number.isFinite(animation.effect?.getComputedTiming().endTime)) animation.finish();
    }
  });
  await page.evaluate(SCRIPT);
  const { violations } = await page.evaluate(
    async (options: RunOptions) => {
      const { axe } = window as unknown as {
        axe: { run: (context: ElementContext, options: RunOptions) => Promise<AxeResults> };
      };
      // What people write in an editor is theirs, and the framework's own refresher says in words that it is busy.
      return axe.run({ exclude: ['.jodit-wysiwyg > *', 'ion-refresher'] }, options);
    },
    {
      runOnly: STANDARDS,
      rules: {
        'aria-dialog-name': { enabled: true },
        // A button's counts stand in its description, not in its name.
        'label-content-name-mismatch': { enabled: false },
      },
      resultTypes: ['violations'],
    } satisfies RunOptions,
  );
  return violations
    .filter(({ impact }) => impact === 'serious' || impact === 'critical')
    .flatMap(({ id, nodes }) =>
      nodes
        .filter(({ html }) => !EXCEPTIONS[id]?.test(html))
        .map((node) => `${id}: ${node.target.flat().join(' >> ')}\n  ${node.html}\n  ${node.failureSummary}`),
    );
}

/** Checks names, roles, contrast and so on, as far as a tool can do that. */
export async function expectAccessible(page: Page): Promise<void> {
  const message = 'serious or critical findings';
  await expect.poll(async () => (await findings(page)).join('\n'), { message }).toBe('');
}
