import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { ModalPages } from '@app/core/ui/modal-pages';
import type { TimeEntryCreateAsyncAction } from '@app/models/offline-actions/time-entry-create.async-action';
import { FormattedSpentTimePipe } from '@app/pipes/formatted-spent-time.pipe';
import { TapTargetDirective } from '@kit/rows/tap-target.directive';
import { TranslatePipe } from '@ngx-translate/core';
import { TIME_ENTRIES_MODAL } from './time-entries-modal';

@Component({
  selector: 'app-time-entry-create-item',
  imports: [FormattedSpentTimePipe, TranslatePipe],
  hostDirectives: [TapTargetDirective],
  host: { '(click)': 'openTimeEntries()' },
  template: `
    <div>
      <span class="title">{{ 'pages.async-actions.action-types.time-entry-create' | translate }}</span>
      {{ action().timeEntryListItem.spent_time | formattedSpentTime }}
    </div>
  `,
  styleUrl: './action-body.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TimeEntryCreateItemComponent {
  private readonly modalPages = inject(ModalPages);
  private readonly loadTimeEntriesModal = inject(TIME_ENTRIES_MODAL, { optional: true });

  readonly action = input.required<TimeEntryCreateAsyncAction>();

  protected async openTimeEntries(): Promise<void> {
    const component = await this.loadTimeEntriesModal?.();
    if (!component) return;
    const { issueSequentialId } = this.action();
    await this.modalPages.show(component, { issueSequentialId });
  }
}
