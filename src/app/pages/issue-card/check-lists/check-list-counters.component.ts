import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { CheckListProgressCount } from '@app/core/shared/check-list-tree';
import { ChecklistProgressClassPipe } from '@kit/pipes/checklist-progress-class.pipe';

/** The numbers of checked, failed and all points. */
@Component({
  selector: 'app-check-list-counters',
  imports: [ChecklistProgressClassPipe],
  template: `
    @let counts = progress();
    @if (counts.total) {
      <b [class]="counts | checklistProgressClass">{{ counts.checked }}</b>
      @if (counts.failed) {
        <b class="failed">({{ counts.failed }})</b>
      }
      <span>/{{ counts.total }}</span>
    }
  `,
  styles: `
    :host {
      display: inline-flex;
      font-size: var(--text-size);
      font-weight: 400;
      line-height: var(--text-line);
      color: var(--TEXT_BASE_ON_LIGHT_SHIFT_UP);
      white-space: nowrap;
    }
    b {
      font-weight: 600;
    }
    .positive {
      color: var(--TEXT_ACCENT_ON_LIGHT);
    }
    .warning {
      color: var(--warning);
    }
    .dark {
      color: var(--TEXT_FAINT_ON_LIGHT);
    }
    .failed {
      color: var(--TEXT_CRITIC_ON_LIGHT);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CheckListCountersComponent {
  readonly progress = input.required<CheckListProgressCount>();
}
