import { afterNextRender, effect, ElementRef, inject, Injector, type Signal } from '@angular/core';
import type { PagedRows } from '@app/core/lists/paged-rows';
import type { IonContent } from '@ionic/angular/ion-content';

const BLOCK = '[role=list] > .records';

/**
 * Leaves the agent at the row that they read when others come or go above it. Only some web views do so by themselves,
 * and none just after the list was covered by a card.
 */
export function keepPlace<T extends { id: unknown }>(
  list: Signal<PagedRows<T>>,
  content: Signal<IonContent>,
): void {
  const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  const injector = inject(Injector);
  const drawn = () => [...host.querySelectorAll(`${BLOCK} > *`)];
  let before: { list?: PagedRows<T>; rows: readonly T[] } = { rows: [] };

  // Runs before the new rows are drawn.
  effect(() => {
    const now = { list: list(), rows: list().items() };
    const former = now.list === before.list ? before.rows : [];
    before = now;
    const haveMoved = former.some(({ id }, place) => id !== now.rows[place]?.id);
    // Looked up only then, since the browser has to lay out the list for it.
    const row = haveMoved ? rowInSight(host) : undefined;
    const [place, next] = (row && steadyRow(former, now.rows, drawn().indexOf(row))) ?? [0, 0];
    const top = place === next ? undefined : topOf(drawn()[place]);
    if (top === undefined) return;
    const follow = async () => {
      const area = await content().getScrollElement();
      // Whoever is at the top wants to see what is new.
      if (area.scrollTop > 0) area.scrollTop += (topOf(drawn()[next]) ?? top) - top;
    };
    afterNextRender({ read: () => void follow() }, { injector });
  });
}

/**
 * The former and the new place of the first row from a place on that has moved together with the next one. The row in
 * sight may have moved by itself, such as a ticket that the agent has just changed.
 */
export function steadyRow(
  former: readonly { id: unknown }[],
  now: readonly { id: unknown }[],
  from: number,
): [place: number, next: number] | undefined {
  const places = new Map(now.map(({ id }, index) => [id, index]));
  const nextOf = (place: number) => places.get(former[place]?.id) ?? Number.NaN;
  for (let place = from; place < former.length; place++) {
    const next = nextOf(place);
    if (nextOf(place + 1) === next + 1) return [place, next];
  }
  return undefined;
}

const topOf = (row: Element | undefined): number | undefined => row?.getBoundingClientRect().top;

/** Asks whole blocks first, since the browser has not laid out the rows of those that are far away. */
function rowInSight(host: HTMLElement): Element | undefined {
  const endsBelowMiddle = (element: Element) => element.getBoundingClientRect().bottom > innerHeight / 2;
  const block = [...host.querySelectorAll(BLOCK)].find(endsBelowMiddle);
  return block && [...block.children].find(endsBelowMiddle);
}
