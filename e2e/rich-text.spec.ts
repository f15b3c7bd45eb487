import { LANDMARKS } from '../account-server/seed/landmarks';
import { openIssueCard, swipeTo } from './support/issue-card';
import { openInApp } from './support/open-in-app';
import { expect, test } from './support/test';

const COVER = 'width: 100vw; height: 10vh; background: red';

/** Each would lay something of its own over the app, at once or with the tap that the agent is asked for. */
const ATTACKS = [
  `<button popovertarget="fake">Показать акт</button><div id="fake" popover style="${COVER}">Войдите снова</div>`,
  `<div class="ion-page" style="${COVER}">Войдите снова</div>`,
  `<a href="https://evil.test" style="display: block; position: fixed; inset: 0; ${COVER}">Войдите снова</a>`,
  `<a href="https://evil.test" style="--up: -90vh; display: block; margin-top: var(--up); ${COVER}">Ещё</a>`,
  `<p style="transform: translateY(-50vh) scale(9); ${COVER}">Войдите снова</p>`,
];

test('a comment that attacks stays in its bubble', async ({ signedInPage: page, colleague }) => {
  const path = `issues/${LANDMARKS.repeated}/history_events/comments_additions`;
  const [waiting, ...instant] = ATTACKS;
  for (const content of [waiting, instant.join('')]) await colleague.post(path, { content });
  await openInApp(page, `/issues/${LANDMARKS.repeated}/history-events`);
  await page.getByText('Показать акт').tap();
  expect(await page.evaluate(textBesideBubbles)).toEqual([]);
  await page.locator('page-history-events lib-back-button').tap({ trial: true });
});

test('a link within a long description leads to a part that is folded away', async ({
  signedInPage: page,
  colleague,
}) => {
  const steps = '<p>Проверить давление</p>'.repeat(50);
  const description = `<a href="#pumps">К насосам</a>${steps}<h2 id="pumps">Насосы</h2>${steps}`;
  await colleague.patch(`issues/${LANDMARKS.repeated}/descriptions`, { description });
  const card = await openIssueCard(page, LANDMARKS.repeated);
  await swipeTo(card, 'description-slide');
  await card.getByText('К насосам').tap();
  await expect(card.getByRole('heading', { name: 'Насосы' })).toBeInViewport();
});

test('a hole in the cleaning of texts lets no script run', async ({ signedInPage: page }) => {
  const refused = await page.evaluate(async () => {
    const violations: string[] = [];
    document.addEventListener('securitypolicyviolation', ({ effectiveDirective }) => {
      violations.push(effectiveDirective);
    });
    const hole = document.body.appendChild(document.createElement('div'));
    const script = '<script src="/assets/rich-text-editor/jodit.min.js" onload="parent.stolen = 1"></script>';
    hole.innerHTML = `<img src="x:" onerror="stolen = 1"><iframe srcdoc='${script}'></iframe>`;
    await new Promise((resolve) => setTimeout(resolve, 1000));
    const frame = hole.querySelector('iframe')!.contentWindow!;
    return { violations, isStolen: 'stolen' in window, hasRunInFrame: 'Jodit' in frame };
  });
  expect(refused).toEqual({
    violations: expect.arrayContaining(['script-src-attr']) as string[],
    isStolen: false,
    hasRunInFrame: false,
  });
});

/** The places on the screen where a tap would meet a text that has left its bubble. */
function textBesideBubbles(): number[][] {
  const places = Array.from({ length: 20 * 42 }, (_, i) => [(i % 20) * 20, Math.floor(i / 20) * 20]);
  return places.filter(([x, y]) => {
    const text = document.elementFromPoint(x, y)?.closest('.rich-text');
    const bubble = text?.closest('.bubble')?.getBoundingClientRect();
    const isInside = bubble && x >= bubble.left && x <= bubble.right && y >= bubble.top && y <= bubble.bottom;
    return text && !isInside;
  });
}
