import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { LibBadgeComponent } from './lib-badge.component';

@Component({
  selector: 'lib-list-title',
  imports: [LibBadgeComponent],
  template: `
    <span role="heading" aria-level="2">{{ title() }}</span>
    @if ((count() ?? 0) > 0) {
      <lib-badge class="badge">{{ count() }}</lib-badge>
    }
  `,
  styles: `
    :host {
      display: block;
      font-size: var(--text-title-size);
      font-weight: 600;
      line-height: var(--text-title-line);
    }
    span {
      margin-inline-end: 8px;
      overflow-wrap: anywhere;
    }
    .badge {
      vertical-align: top;
      --badge-background: var(--line);
      --badge-color: var(--TEXT_BASE_ON_LIGHT_SHIFT_UP);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibListTitleComponent {
  readonly title = input<string>();
  readonly count = input<number | null>();
}
