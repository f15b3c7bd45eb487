import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { QueuedActionMenu } from '@app/components/actions-popover/queued-action-menu';
import { AsyncActionStateIndicatorComponent } from '@app/components/async-action-state-indicator/async-action-state-indicator.component';
import { CustomParametersListComponent } from '@app/components/custom-parameters/custom-parameters-list.component';
import type {
  TimeEntryCreateAsyncAction,
  TimeEntryListItem,
} from '@app/models/offline-actions/time-entry-create.async-action';
import type { TimeEntry } from '@app/models/time-entry';
import { CachedImagePreviewPipe } from '@app/pipes/cached-image-preview.pipe';
import { FormattedSpentTimePipe } from '@app/pipes/formatted-spent-time.pipe';
import type { CustomParameter } from '@kit/custom-parameters/custom-parameter';
import { CustomParamsService } from '@kit/custom-parameters/custom-params.service';
import { LibUserWithGroupComponent } from '@kit/people/lib-user-with-group.component';
import { HumanDatetimePipe } from '@kit/pipes/human-datetime.pipe';
import { LibFactComponent } from '@kit/presenters/lib-fact.component';
import { TranslatePipe } from '@ngx-translate/core';

/** A time entry, from the server or still waiting to be sent. */
@Component({
  selector: 'app-time-entries-list-item',
  host: { class: 'surface-card' },
  imports: [
    AsyncActionStateIndicatorComponent,
    AsyncPipe,
    CachedImagePreviewPipe,
    CustomParametersListComponent,
    FormattedSpentTimePipe,
    HumanDatetimePipe,
    LibFactComponent,
    LibUserWithGroupComponent,
    TranslatePipe,
  ],
  providers: [QueuedActionMenu],
  templateUrl: './time-entries-list-item.component.html',
  styleUrl: './time-entries-list-item.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TimeEntriesListItemComponent {
  private readonly customParamsService = inject(CustomParamsService);
  private readonly menu = inject(QueuedActionMenu);

  readonly timeEntry = input.required<TimeEntry | TimeEntryListItem>();
  /** The queued action of an entry that is not sent yet. */
  readonly asyncAction = input<TimeEntryCreateAsyncAction>();

  protected readonly parameters = computed(() => this.prepareParameters(this.timeEntry().parameters));

  protected async showAsyncActionPopover(event: Event): Promise<void> {
    await this.menu.open(event, () => this.asyncAction()!);
  }

  /** Only parameters with a value. Those of entries from the server have no codes. */
  private prepareParameters(parameters: TimeEntryListItem['parameters'] = []): CustomParameter[] {
    return parameters
      .map((parameter) => ({
        ...parameter,
        code: parameter.name,
        field_type_values: [],
        required: false,
        editable: false,
      }))
      .filter((parameter) => this.customParamsService.isValuePresent(parameter));
  }
}
