import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { ChecklistProgressClassPipe } from '../pipes/checklist-progress-class.pipe';
import { LibBadgeComponent } from './lib-badge.component';

const countOrNone = (count?: number | null) => count ?? 0;

@Component({
  selector: 'lib-checklist-progress-badge',
  imports: [ChecklistProgressClassPipe, LibBadgeComponent],
  template: `
    @if (total()) {
      @let progress = { total: total(), checked: checked(), failed: failed() } | checklistProgressClass;
      <lib-badge class="check-list-percent" [class]="progress">
        <span [class]="progress">{{ checkListPercent() }}%</span>
      </lib-badge>
    }
  `,
  styles: `
    :host {
      --zero-percent-background: var(--line);
    }
    .positive {
      --badge-background: var(--accent);
    }
    .warning {
      --badge-background: var(--warning);
    }
    .critic {
      --badge-background: var(--critical);
    }
    .dark {
      --badge-background: var(--zero-percent-background);
      --badge-color: var(--TEXT_BASE_ON_LIGHT_SHIFT_UP);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibChecklistProgressBadgeComponent {
  readonly total = input(0, { transform: countOrNone });
  readonly checked = input(0, { transform: countOrNone });
  readonly failed = input(0, { transform: countOrNone });

  protected readonly checkListPercent = computed(() => Math.trunc((100 * this.checked()) / this.total()));
}
