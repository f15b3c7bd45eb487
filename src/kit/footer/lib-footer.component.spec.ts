import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { LibFooterItemComponent } from './lib-footer-item.component';
import { LibFooterComponent } from './lib-footer.component';

interface Item {
  name: string;
  center?: boolean;
  hidden?: boolean;
}

@Component({
  imports: [LibFooterComponent, LibFooterItemComponent],
  template: `
    <lib-footer>
      @for (item of items(); track item.name) {
        <lib-footer-item [center]="!!item.center" [hidden]="!!item.hidden">{{ item.name }}</lib-footer-item>
      }
    </lib-footer>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class FooterHost {
  readonly items = signal<Item[]>([]);
}

/** "*A" is the middle button of the bar, "!A" a hidden one. */
function parse(bar: string): Item[] {
  return bar.split(' ').map((word) => ({
    name: word.replace(/\W/g, ''),
    center: word.includes('*'),
    hidden: word.includes('!'),
  }));
}

/** The areas of the bar; "_" is a place that is kept empty. */
function layout(footer: Element): string {
  return [...footer.children]
    .map((area) =>
      [...area.children]
        .map((child) => (child.textContent && !child.matches('.hidden') ? child.textContent.trim() : '_'))
        .join(' '),
    )
    .join(' | ');
}

describe('lib-footer', () => {
  it.each([
    ['Menu *Create Bell', 'Menu | Create | Bell'],
    ['Menu !*Create Bell', 'Menu _ Bell |  | '],
    ['A B C', 'A B C |  | '],
    ['A', 'A |  | '],
    ['!A B *C D', '_ B | C | D'],
    ['!A *C !D', ' | C | '],
    ['A *B *C D', 'A | B | C D'],
  ])('lays "%s" out as "%s"', async (bar, expected) => {
    const fixture = TestBed.createComponent(FooterHost);
    fixture.componentInstance.items.set(parse(bar));
    await fixture.whenStable();
    expect(layout((fixture.nativeElement as HTMLElement).children[0])).toBe(expected);
  });

  it('follows items that come, go, hide and show', async () => {
    const fixture = TestBed.createComponent(FooterHost);
    const footer = (fixture.nativeElement as HTMLElement).children[0];
    const seen: string[] = [];
    for (const bar of ['A *B C', 'A !*B C', 'A !*B C D', 'A *B D', '!A *B D', 'D']) {
      fixture.componentInstance.items.set(parse(bar));
      await fixture.whenStable();
      seen.push(layout(footer));
    }
    expect(seen).toEqual(['A | B | C', 'A _ C |  | ', 'A C D |  | ', 'A | B | D', '_ | B | D', 'D |  | ']);
  });
});
