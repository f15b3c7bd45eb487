import { expect, type Locator } from '@playwright/test';

type Scrolled = HTMLElement & { getScrollElement(): Promise<HTMLElement> };

/** Scrolls down until the list has drawn so many tickets and the last of them is in sight. */
export async function readTo(tickets: Locator, count: number, pixelsPerFrame = 400): Promise<void> {
  await tickets.first().evaluate(
    async (first, [step, wanted]) => {
      const content = first.closest<Scrolled>('ion-content')!;
      const scrolled = await content.getScrollElement();
      const rows = content.getElementsByTagName('app-issues-list-item');
      await new Promise<void>((resolve) => {
        const move = () => {
          scrolled.scrollTop += step;
          const last = rows.item(wanted - 1);
          if (last && last.getBoundingClientRect().top < innerHeight) resolve();
          else requestAnimationFrame(move);
        };
        move();
      });
    },
    [pixelsPerFrame, count],
  );
}

/** Scrolls down a list of anything until it has drawn what is wanted: rows further down don't exist yet. */
export async function readUntil(rows: Locator, wanted: Locator): Promise<void> {
  await readOn(rows, () => expect(wanted.first()).toBeAttached({ timeout: 100 }));
}

/** Reads a list of anything to its end, and expects it to have so many rows. */
export async function readAll(rows: Locator, count: number): Promise<void> {
  // Comes once all rows are drawn, and is empty once there are no more pages.
  const end = rows.last().locator('xpath=ancestor::ion-content').locator('app-list-end:empty');
  await readOn(rows, async () => {
    await expect(rows).toHaveCount(count, { timeout: 100 });
    await expect(end).toBeAttached({ timeout: 100 });
  });
}

async function readOn(rows: Locator, hasRead: () => Promise<void>): Promise<void> {
  await expect(async () => {
    await rows.last().scrollIntoViewIfNeeded();
    await hasRead();
  }).toPass({ intervals: [100] });
}
