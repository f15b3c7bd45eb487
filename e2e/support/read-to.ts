import type { Locator } from '@playwright/test';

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
