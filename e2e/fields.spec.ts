import type { Locator, Page } from '@playwright/test';
import { expect, test } from './support/test';

const ZONE = 'Europe/Berlin';
test.use({ timezoneId: ZONE });

const openSection = (name: string) => test.beforeEach(({ page }) => page.goto(`/component-library/${name}`));

/** An example of the library by its name. */
function example(page: Page, name: string): Locator {
  return page
    .locator('app-library-example')
    .filter({ has: page.getByRole('heading', { name, exact: true }) });
}

/** Pulls with a finger, which the browser may take for scrolling. */
async function drag(page: Page, target: Locator, distance: number): Promise<void> {
  const box = await target.boundingBox();
  if (!box) throw new Error('Nothing to drag');
  const browser = await page.context().newCDPSession(page);
  const [x, start] = [box.x + box.width / 2, box.y + box.height / 2];
  const touch = (type: 'touchStart' | 'touchMove', y: number) =>
    browser.send('Input.dispatchTouchEvent', { type, touchPoints: [{ x, y }] });
  await touch('touchStart', start);
  for (let step = 1; step <= 10; step++) await touch('touchMove', start + (distance * step) / 10);
  // A finger that rests before it leaves gives no swing.
  await page.waitForTimeout(150);
  await browser.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
}

test.describe('The input field', () => {
  openSection('input-field');

  const MODES = [
    { mode: 'text', typed: '05.03,2024', kept: '05.03,2024' },
    { mode: 'number', typed: '-12.5', kept: '-12,5' },
    { mode: 'numeric-pad', typed: '1x2', kept: '12' },
    { mode: 'decimal-pad', typed: '1.5', kept: '1,5' },
    { mode: 'password', typed: 'a,b c', kept: 'a,b c' },
    { mode: 'email', typed: 'iva@example.test', kept: 'iva@example.test' },
    { mode: 'url', typed: 'https://example.test/a,b', kept: 'https://example.test/a,b' },
    { mode: 'tel', typed: '+7 (495) 1', kept: '+7 (495) 1' },
  ];

  for (const { mode, typed, kept } of MODES) {
    test(`takes what is typed, pasted and deleted in the mode ${mode}`, async ({ page }) => {
      const field = example(page, `Mode ${mode}`).locator('lib-input-field');
      const input = field.locator('input');
      await field.tap();
      await page.keyboard.type(typed);
      await expect(input).toHaveValue(kept);

      // The cursor stays where the agent works, also when a point has just become a comma.
      await page.keyboard.press('Home');
      await page.keyboard.press('ArrowRight');
      await page.keyboard.type('7.');
      const begun = ['number', 'numeric-pad', 'decimal-pad'].includes(mode) ? '7,' : '7.';
      await page.keyboard.type('8');
      await expect(input).toHaveValue(`${kept[0]}${begun}8${kept.slice(1)}`);

      await pasteOver(page, input, '40.5');
      await expect(input).toHaveValue(begun === '7,' ? '40,5' : '40.5');

      for (const rest of ['40', '4', '']) {
        await page.keyboard.press('Backspace');
        if (rest === '40') await page.keyboard.press('Backspace');
        await expect(input).toHaveValue(rest);
      }
      await input.blur();
      await expect(field.locator('.body')).toHaveClass(/empty/);
    });
  }

  async function pasteOver(page: Page, input: Locator, text: string): Promise<void> {
    const source = example(page, 'Empty, with a required mark').locator('input');
    await source.fill(text);
    await source.press('ControlOrMeta+a');
    await source.press('ControlOrMeta+c');
    await input.focus();
    await input.press('ControlOrMeta+a');
    await input.press('ControlOrMeta+v');
  }

  test('grows with its text', async ({ page }) => {
    const area = example(page, 'Text area').locator('textarea');
    await area.fill('One line');
    const height = async () => (await area.boundingBox())?.height ?? 0;
    const before = await height();
    await area.fill('A line\n'.repeat(12));
    await expect.poll(height).toBeGreaterThan(before + 150);
  });
});

test('hours and minutes take digits only, and the Tab key goes on', async ({ page }) => {
  await page.goto('/component-library/form-controls');
  const inputs = example(page, 'Time input').locator('input');
  const hours = inputs.first();
  await hours.fill('');
  await hours.pressSequentially('1a2,-.');
  await expect(hours).toHaveValue('12');
  await page.keyboard.press('Tab');
  await expect(inputs.last()).toBeFocused();
});

test.describe('Formatted text', () => {
  openSection('input-field');

  test('is the same when it is opened again', async ({ page }) => {
    const form = example(page, 'Rich text');
    const editor = form.locator('.jodit-wysiwyg');
    await editor.click();
    await page.keyboard.press('ControlOrMeta+a');
    await page.keyboard.type('Valve');
    await page.keyboard.press('Enter');
    await page.keyboard.type('closed');
    await page.keyboard.press('Shift+Home');
    await form.getByRole('button').first().click();
    const written = 'Valve<br /><strong>closed</strong>';
    await expect(form.locator('output')).toHaveText(written);

    const toggle = form.getByRole('switch');
    await toggle.click();
    await expect(editor).toHaveCount(0);
    await toggle.click();
    await expect(editor.locator('strong')).toHaveText('closed');
    await expect(form.locator('output')).toHaveText(written);
  });

  /** In place of the whole text. */
  const paste = async (editor: Locator, type: string, text: string) => {
    await editor.click();
    await editor.press('ControlOrMeta+a');
    await editor.evaluate(
      (area, data) => {
        const clipboardData = new DataTransfer();
        clipboardData.setData(data.type, data.text);
        area.dispatchEvent(new ClipboardEvent('paste', { clipboardData, bubbles: true, cancelable: true }));
      },
      { type, text },
    );
  };

  test('takes what is pasted, but nothing that runs', async ({ page }) => {
    const form = example(page, 'Rich text');
    const editor = form.locator('.jodit-wysiwyg');
    const html = '<h1>Pump</h1><img src="x" onerror="document.title = 1"><a href="/">link</a>';
    await paste(editor, 'text/html', html);
    await expect(form.locator('output')).toHaveText('<p>Pump</p><img src="x"><a href="/">link</a>');
    await expect(page).not.toHaveTitle('1');

    await paste(editor, 'text/plain', 'https://example.test/4');
    await expect(form.locator('output')).toHaveText('https://example.test/4');
  });

  test('strikes out nothing that is written beside a struck-out part, and takes back only what was written', async ({
    page,
  }) => {
    const form = example(page, 'Rich text');
    const [editor, toggle] = [form.locator('.jodit-wysiwyg'), form.getByRole('switch')];
    const given = 'Come <s>on Monday</s>';
    await paste(editor, 'text/html', given);
    await expect(form.locator('output')).toHaveText(given);
    await toggle.click();
    await expect(editor).toHaveCount(0);
    await toggle.click();

    await editor.click();
    await editor.press('ControlOrMeta+End');
    await editor.press('Enter');
    await page.keyboard.type('Tuesday');
    await expect(form.locator('output')).toHaveText(`${given}<br />Tuesday`);
    for (let step = 0; step < 12; step++) await editor.press('ControlOrMeta+z');
    await expect(form.locator('output')).toHaveText(given);

    await editor.press('ControlOrMeta+End');
    await page.keyboard.type(' 5');
    for (let step = 0; step < 3; step++) await editor.press('Backspace');
    await expect(form.locator('output')).toHaveText('Come <s>on Monda</s>');

    for (let letter = 0; letter < 'on Monda'.length; letter++) await editor.press('ArrowLeft');
    await editor.press('Enter');
    await page.keyboard.type('now');
    await expect(form.locator('output')).toHaveText('Come <br />now<s>on Monda</s>');
  });
});

test.describe('The date-time picker', () => {
  openSection('date-and-time');

  let picker: Locator;

  test.beforeEach(({ page }) => {
    picker = page.locator('lib-date-time-picker');
  });

  const day = (label: string) =>
    picker.locator('lib-icon-button:not(.off-month)').getByText(label, { exact: true });

  test('finds the hour that exists on the day when the clock changes', async ({ page }) => {
    await page.locator('#date-time').click();
    await expect(picker.locator('lib-time-field')).toContainText('02:30');
    await day('31').click();
    await expect(picker.locator('lib-time-field')).toContainText('03:30');
    await picker.locator('ion-footer lib-simple-button').last().click();
    await expect(page.locator('#date-time')).toHaveText('2024-03-31T03:30:00.000+02:00');
  });

  test('goes over a month’s end to the last day of a shorter month', async ({ page }) => {
    await page.locator('#date').click();
    await picker.locator('lib-month-year-switcher .label').click();
    const months = picker.locator('lib-wheel-column').first();
    await drag(page, months, 300); // January is the first: neither the wheel nor the sheet under it gives way
    await drag(page, months, -55);
    await expect(months).toHaveAttribute('aria-valuenow', '1');
    await picker.locator('lib-month-year-switcher .label').click();
    await picker.locator('lib-sheet-modal-header-button').last().click();
    await expect(page.locator('#date')).toHaveText('2024-02-29T00:00:00.000+01:00');
  });

  test('takes the time that its wheels show, also before they have come to rest', async ({ page }) => {
    await page.locator('#date-time').click();
    await picker.locator('lib-time-field button').click();
    // A finger on each, and the next tap at once.
    await picker.locator('lib-time-wheel').evaluate((wheel) => {
      const turned = [...wheel.querySelectorAll('.viewport')];
      for (const column of turned) {
        column.dispatchEvent(new WheelEvent('wheel', { bubbles: true }));
        column.scrollTop += 200;
      }
      const layer = wheel.closest('lib-time-field')!.querySelector<HTMLElement>('.layer')!;
      layer.dispatchEvent(new PointerEvent('pointerdown', { bubbles: true }));
      layer.click();
    });
    await expect(picker.locator('lib-time-field')).toContainText('07:35');
  });

  test('changes the time by its wheels and nothing when it is cancelled', async ({ page }) => {
    await page.locator('#date-time').click();
    await picker.locator('lib-time-field button').click();
    const wheels = picker.locator('lib-wheel-column');
    await expect(wheels).toHaveCount(2);
    // The minutes begin to turn before the hours have come to rest.
    for (const wheel of await wheels.all()) {
      await wheel.hover();
      await page.mouse.wheel(0, 400);
    }
    await expect(picker.locator('lib-time-field')).toContainText('12:40');
    await picker.locator('lib-back-button').click();
    await expect(picker).toHaveCount(0);
    await expect(page.locator('#date-time')).toHaveText('2024-03-30T02:30:00.000+01:00');
  });
});
