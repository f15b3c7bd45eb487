/*
 * Opens the page that displays the pieces of the interface kit and tests the page as well as the
 * pieces. The first test searches, changes the conditions of the examples and reloads to see that
 * they last. The second shows all sections at once and examines every control found there for a
 * readable name and for enough room to tap.
 */
import { expect, test } from './support/test';

test('The component library finds pieces in all sections and keeps the chosen conditions', async ({
  page,
}) => {
  await page.goto('/component-library?language=en');
  const search = page.locator('#search input');
  await search.fill('lib-badge');
  // The two matches lie in different sections, so the search must reach beyond the one that is
  // open.
  await expect(page.locator('#badges-and-people #example-badges')).toBeVisible();
  await expect(page.locator('#footer #example-counts-of-a-card')).toBeVisible();
  await expect(page.locator('#example-dates')).toBeHidden();

  await search.fill('');
  await page.getByRole('button', { name: 'ru', exact: true }).tap();
  await page.getByRole('button', { name: 'Texts and dates' }).tap();
  await expect(page.locator('#example-dates')).toContainText('Сегодня');
  await page.locator('app-library-section').getByRole('button', { name: 'Long words' }).tap();
  // The condition makes words longer by doubling them: "Сегодня" becomes "Сегоднясегодня". After
  // the reload the same text proves that both the language and this condition were kept.
  await expect(page.locator('#example-dates')).toContainText('Сегоднясегодня');
  await page.reload();
  await expect(page.locator('#example-dates')).toContainText('Сегоднясегодня');
});

test('Every piece of the kit has a name to be read out and room for a finger in a glove', async ({
  page,
}) => {
  await page.goto('/component-library?language=en');
  await page.locator('#search input').fill('lib-');
  const pieces = page.locator('app-library-sections');
  // The last to come: all sections load at once, and the editor after them.
  await expect(pieces.locator('.jodit-wysiwyg')).toBeVisible({ timeout: 60_000 });

  // In the snapshot a named control reads `- button "Send"`. A role followed directly by a colon,
  // a bracket or the end of the line has no name.
  expect(await pieces.ariaSnapshot()).not.toMatch(/- (button|link|textbox|checkbox|switch)(:| \[|$)/m);
  const targets = pieces.locator(
    'button, input, textarea, [role=button], [role=checkbox], [role=switch], [role=link]',
  );
  const cramped = await targets.filter({ visible: true }).evaluateAll((elements) =>
    elements
      .filter((element) => {
        // `elementFromPoint` looks only inside the window and gives null outside it, which would
        // make a large enough control count as cramped.
        element.scrollIntoView({ block: 'center', inline: 'center' });
        // Fields are tapped anywhere, and the editor's buttons share one row.
        const target = element.closest('lib-input-field, lib-select-field') ?? element;
        // A text over several lines is tapped on its first.
        const { x, y, width, height } = target.getClientRects()[0];
        // Tests what a finger would really meet, so a neighbour that covers the edge counts
        // against the control as well.
        const isHit = ([right, down]: number[]) =>
          target.contains(document.elementFromPoint(x + width / 2 + right, y + height / 2 + down));
        // All four points, 19 pixels from the centre, must hit. A button 40 wide has them at 1 and
        // 39 and passes; one 34 wide has its left point at -2 and is reported.
        return ![
          [-19, 0],
          [19, 0],
          [0, -19],
          [0, 19],
        ].every(isHit);
      })
      .map((element) => element.outerHTML),
  );
  // Compared as a list, so that a failure prints the HTML of the controls that are too small.
  expect(cramped).toEqual([]);
});
