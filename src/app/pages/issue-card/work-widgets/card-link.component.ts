import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { ArrowRightOutline24IconComponent } from '@kit/icons/arrow-right-outline-24-icon.component';
import { LibBadgeComponent } from '@kit/people/lib-badge.component';
import { LibActionItemComponent } from '@kit/rows/lib-action-item.component';

/** A row of the ticket's card that leads to records of the ticket. */
@Component({
  selector: 'app-card-link',
  host: { class: 'surface-card' },
  imports: [ArrowRightOutline24IconComponent, LibActionItemComponent, LibBadgeComponent],
  template: `
    <lib-action-item>
      <span left>
        {{ label() }}
        @if (count() !== null) {
          <lib-badge class="count-badge">{{ count() }}</lib-badge>
        }
      </span>
      <arrow-right-outline-24-icon width="24" height="24" />
    </lib-action-item>
  `,
  styles: `
    :host {
      display: block;
    }
    arrow-right-outline-24-icon {
      color: var(--ICON_FAINT_ON_LIGHT);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CardLinkComponent {
  readonly label = input.required<string>();
  /** Null hides the badge. */
  readonly count = input<number | null>(null);
}
