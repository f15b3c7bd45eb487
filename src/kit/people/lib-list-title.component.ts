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
      display: flex;
      align-items: center;
      gap: 8px;
      font-size: var(--text-title-size);
      font-weight: 600;
      line-height: var(--text-title-line);
    }
    span {
      min-width: 0;
      overflow-wrap: anywhere;
    }
    .badge {
      flex: none;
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
