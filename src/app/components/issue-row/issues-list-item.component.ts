import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { SignatureViewer } from '@app/components/async-actions/signature-viewer';
import { ItemHeaderComponent } from '@app/components/issue-header/item-header.component';
import { AgreementNamePresenterComponent } from '@app/components/name-presenters/agreement-name-presenter.component';
import { ClientNamePresenterComponent } from '@app/components/name-presenters/client-name-presenter.component';
import { OfflineStateIndicatorComponent } from '@app/components/offline-cache/offline-state-indicator.component';
import { ScheduleInfoMessageComponent } from '@app/components/schedule-info-message/schedule-info-message.component';
import { SettingsModel } from '@app/core/settings/settings.model';
import type { ActivitySource } from '@app/models/activity-source';
import type { Issue } from '@app/models/issue';
import type { VisibleIssueAttributes } from '@app/models/visible-issue-attributes';
import { AssigneeNamePipe } from '@app/pipes/assignee-name.pipe';
import { FormattedDatePipe } from '@app/pipes/formatted-date.pipe';
import { FormattedSpentTimePipe } from '@app/pipes/formatted-spent-time.pipe';
import { IssuesCacheService } from '@app/services/offline-cache/issues-cache.service';
import { PermissionsService } from '@app/services/permissions/permissions.service';
import { VisibilityService } from '@app/services/permissions/visibility.service';
import type { CustomParameter } from '@kit/custom-parameters/custom-parameter';
import { CustomParamsService } from '@kit/custom-parameters/custom-params.service';
import { LibValuePresenterComponent } from '@kit/custom-parameters/lib-value-presenter.component';
import { AgreementsIconComponent } from '@kit/icons/agreements-icon.component';
import { CalendarIconComponent } from '@kit/icons/calendar-icon.component';
import { ClientsIconComponent } from '@kit/icons/clients-icon.component';
import { Favorite24IconComponent } from '@kit/icons/favorite-24-icon.component';
import { HandIconComponent } from '@kit/icons/hand-icon.component';
import { MaintenanceEntitiesIconComponent } from '@kit/icons/maintenance-entities-icon.component';
import { NewIconComponent } from '@kit/icons/new-icon.component';
import { PlaceIconComponent } from '@kit/icons/place-icon.component';
import { UsersIconComponent } from '@kit/icons/users-icon.component';
import { TimeToDeadlinePipe } from '@kit/pipes/time-to-deadline.pipe';
import { LibAddressComponent } from '@kit/presenters/lib-address.component';
import { TranslatePipe } from '@ngx-translate/core';
import { dateRows } from './date-rows';
import { EquipmentsPresenterComponent } from './equipments-presenter.component';
import { IssueCoexecutorsPipe } from './issue-coexecutors.pipe';
import { IssuesListObserversPipe } from './issues-list-observers.pipe';
import { ItemFooterComponent } from './item-footer.component';
import { listParameters } from './list-parameters';

/** The row of a ticket, with the attributes that the agent has chosen to see. */
@Component({
  selector: 'app-issues-list-item',
  imports: [
    AgreementNamePresenterComponent,
    AgreementsIconComponent,
    AssigneeNamePipe,
    CalendarIconComponent,
    ClientNamePresenterComponent,
    ClientsIconComponent,
    EquipmentsPresenterComponent,
    Favorite24IconComponent,
    FormattedDatePipe,
    FormattedSpentTimePipe,
    HandIconComponent,
    IssueCoexecutorsPipe,
    IssuesListObserversPipe,
    ItemFooterComponent,
    ItemHeaderComponent,
    LibAddressComponent,
    LibValuePresenterComponent,
    MaintenanceEntitiesIconComponent,
    NewIconComponent,
    OfflineStateIndicatorComponent,
    PlaceIconComponent,
    ScheduleInfoMessageComponent,
    TimeToDeadlinePipe,
    TranslatePipe,
    UsersIconComponent,
  ],
  templateUrl: './issues-list-item.component.html',
  styleUrl: './issues-list-item.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IssuesListItemComponent {
  private readonly customParamsService = inject(CustomParamsService);
  private readonly issuesCacheService = inject(IssuesCacheService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly signatureViewer = inject(SignatureViewer);
  private readonly visibilityService = inject(VisibilityService);

  readonly issue = input.required<Issue>();
  readonly activitySource = input.required<ActivitySource>();
  readonly visibleIssueAttributes = input<VisibleIssueAttributes | null>();

  protected readonly isClientVisible = this.visibilityService.visibilityOf('clients_active');
  protected readonly isAgreementVisible = this.visibilityService.visibilityOf('agreements_active');
  protected readonly isMaintenanceEntityVisible = this.visibilityService.visibilityOf(
    'maintenance_entities_active',
  );
  protected readonly isEquipmentsVisible = this.visibilityService.visibilityOf('equipments_active');
  protected readonly canShowAddress = computed(() =>
    this.permissionsService.hasPermission('show_address_on_issue_page', this.issue()),
  );

  protected readonly isFullCached = computed(() =>
    this.issuesCacheService.isFullCached(this.issue().sequential_id),
  );
  private readonly accountSettings = toSignal(inject(SettingsModel).accountSettings$);

  protected readonly defaultAttributesCodes = computed(() => {
    const attributes = this.visibleIssueAttributes()?.default ?? [];
    return new Set(attributes.filter(({ value }) => value).map(({ code }) => code));
  });
  protected readonly customParameters = computed(() =>
    listParameters(
      this.issue(),
      this.visibleIssueAttributes()?.custom ?? [],
      this.accountSettings()?.issue_parameters ?? [],
    ),
  );
  protected readonly dateRows = computed(() => dateRows(this.issue(), this.defaultAttributesCodes()));
  protected readonly presentedCompany = computed(() => {
    const { company } = this.issue();
    return company && { id: company.id, name: company.name, categoryColor: company.category?.color };
  });
  protected readonly hasObservers = computed(() => {
    const { observers, observer_groups, contact_observers } = this.issue();
    return [observers, observer_groups, contact_observers].some((list) => list?.length);
  });

  protected isEmpty(parameter: CustomParameter): boolean {
    return !this.customParamsService.isValuePresent(parameter);
  }

  /** A tap on a signature shows it; a tap on any other value opens the ticket. */
  protected showSignature(event: Event, parameter: CustomParameter): void {
    if (parameter.field_type !== 'ftsignature') return;
    event.stopPropagation();
    void this.signatureViewer.open(parameter);
  }
}
