import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TapTargetDirective } from './tap-target.directive';

@Component({
  selector: 'lib-action-item',
  hostDirectives: [TapTargetDirective],
  host: { '[attr.aria-current]': 'selected() || null' },
  template: `
    <div class="content" [class.selected]="selected()">
      <div class="part"><ng-content select="[left]" /></div>
      <div class="part"><ng-content /></div>
    </div>
  `,
  styles: `
    :host {
      --padding: 0;
      --content-padding: 10px var(--card-padding);
      display: block;
      padding: var(--padding);
      cursor: pointer;
    }
    .content {
      display: grid;
      grid-template-columns: minmax(0, 1fr) fit-content(60%);
      align-items: center;
      gap: 12px;
      min-height: var(--row-target);
      box-sizing: border-box;
      padding: var(--content-padding);
      border-radius: var(--radius-field);
    }
    /* The columns can shrink, so that a long text wraps and the icon beside it keeps its size. */
    .part {
      display: grid;
      grid-auto-flow: column;
      grid-auto-columns: minmax(0, max-content);
      align-items: center;
      gap: 12px;
      overflow-wrap: anywhere;
    }
    .selected {
      background: var(--accent-soft);
      color: var(--TEXT_ACCENT_ON_LIGHT);
    }
    :host(:active) .content {
      background: var(--pressed);
    }
    :host(:focus-visible) {
      outline-offset: -2px;
      border-radius: var(--radius-field);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibActionItemComponent {
  readonly selected = input(false);
}
