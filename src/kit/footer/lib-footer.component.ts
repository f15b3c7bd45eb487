import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  computed,
  contentChildren,
  type ElementRef,
  inject,
  viewChild,
} from '@angular/core';
import { PlatformDefinitionService } from '../services/platform-definition.service';
import { arrangeFooter } from './footer-arrangement';
import { LibFooterItemComponent } from './lib-footer-item.component';

/** The footer of a page. It moves its items to their places itself. */
@Component({
  selector: 'lib-footer',
  host: { '[class.ios]': 'isIos' },
  template: `
    <div #left class="side"></div>
    <div #center class="center" [class.hidden]="!hasCenterItem()"></div>
    <div #right class="side" [class.hidden]="!hasCenterItem()"></div>
  `,
  styles: `
    :host {
      --bottom-safe-area: max(4px, var(--ion-safe-area-bottom, 0px));
      display: flex;
      align-items: center;
      box-sizing: border-box;
      height: calc(var(--bar-height) + var(--bottom-safe-area));
      padding-bottom: var(--bottom-safe-area);
      border-top: 1px solid var(--line-faint);
      background: var(--surface);
    }
    .side {
      display: flex;
      flex: 1;
      align-items: center;
      justify-content: space-evenly;
    }
    .center {
      display: flex;
      flex: none;
      align-items: center;
      justify-content: center;
      width: var(--bar-height);
      height: var(--bar-height);
    }
    .hidden {
      display: none;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibFooterComponent {
  readonly footerItems = contentChildren(LibFooterItemComponent);
  protected readonly isIos = inject(PlatformDefinitionService).isIos();

  private readonly left = viewChild.required<ElementRef<HTMLElement>>('left');
  private readonly center = viewChild.required<ElementRef<HTMLElement>>('center');
  private readonly right = viewChild.required<ElementRef<HTMLElement>>('right');

  private readonly arrangement = computed(() => arrangeFooter(this.footerItems()));
  protected readonly hasCenterItem = computed(() => !!this.arrangement().center);

  constructor() {
    afterRenderEffect(() => this.renderFooter());
  }

  private renderFooter(): void {
    const { left, center, right } = this.arrangement();
    const middle = center ? [center] : [];
    const placed = new Set([...left, ...middle, ...right]);
    for (const item of this.footerItems()) item.displayNone.set(!placed.has(item));

    const elements = left.map(({ element }) => element);
    // Two items alone stand where they would with a middle one.
    if (!center && left.length === 2) elements.splice(1, 0, createSpacer());
    this.left().nativeElement.replaceChildren(...elements);
    this.center().nativeElement.replaceChildren(...middle.map(({ element }) => element));
    this.right().nativeElement.replaceChildren(...right.map(({ element }) => element));
  }
}

function createSpacer(): HTMLElement {
  const spacer = document.createElement('div');
  spacer.style.width = 'var(--tap-target)';
  return spacer;
}
