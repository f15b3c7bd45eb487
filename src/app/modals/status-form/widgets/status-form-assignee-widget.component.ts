import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { CurrentUserProvider } from '@app/core/session/current-user.provider';
import { StatusesRepository } from '@app/data/repositories/statuses.repository';
import type { AssociationEntry, TwoLevelAssociationValue } from '@app/modals/association/association';
import { PickersController } from '@app/modals/pickers/pickers.controller';
import type { Issue } from '@app/models/issue';
import type { ChosenAssignee } from '@app/models/offline-actions/issue-status-change.async-action';
import { CachedImagePreviewPipe } from '@app/pipes/cached-image-preview.pipe';
import { LibActionWidgetComponent } from '@kit/fields/lib-action-widget.component';
import { Asterisk8IconComponent } from '@kit/icons/asterisk-8-icon.component';
import { Dropdown16IconComponent } from '@kit/icons/dropdown-16-icon.component';
import { HandIconComponent } from '@kit/icons/hand-icon.component';
import { LibUserWithGroupComponent, type PresentedUser } from '@kit/people/lib-user-with-group.component';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { type AssigneeAndGroup, fromPicker, takenBy, toPickerGroup } from '../assignee-and-group';

const COLLECTION_TYPE = 'status_change_form';

/** Chooses the ticket's new assignee, with a button for the agent themselves. */
@Component({
  selector: 'app-status-form-assignee-widget',
  imports: [
    AsyncPipe,
    CachedImagePreviewPipe,
    LibActionWidgetComponent,
    LibUserWithGroupComponent,
    TranslatePipe,
  ],
  template: `
    <lib-action-widget
      [title]="'modals.status-form.new-assignee' | translate"
      [titleIcons]="required() ? REQUIRED_MARK : []"
      [valuePresent]="true"
      [actionIcon]="HandIcon"
      [actionActive]="canTakeMyself()"
      [filled]="isTakenByMe()"
      [secondaryActionIcon]="DropdownIcon"
      [error]="error()"
      (actionClicked)="toggleSelfAsAssignee()"
      (secondaryActionClicked)="changeAssignee()"
    >
      <lib-user-with-group
        [user]="preparedAssignee()"
        [group]="value()?.group"
        [avatarOverride]="(value()?.assignee?.avatar_url | cachedImagePreview | async) ?? ''"
      />
    </lib-action-widget>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StatusFormAssigneeWidgetComponent {
  private readonly currentUserProvider = inject(CurrentUserProvider);
  private readonly pickers = inject(PickersController);
  private readonly statusesRepository = inject(StatusesRepository);
  private readonly translate = inject(TranslateService);

  readonly issue = input.required<Issue>();
  /** Undefined keeps the ticket's assignee and group. */
  readonly value = input<AssigneeAndGroup>();
  readonly required = input(false);
  readonly error = input<string>();
  readonly assigneeAndGroupChanged = output<AssigneeAndGroup | undefined>();

  protected readonly REQUIRED_MARK = [Asterisk8IconComponent];
  protected readonly HandIcon = HandIconComponent;
  protected readonly DropdownIcon = Dropdown16IconComponent;

  private readonly coexecutors = computed(() => this.issue().coexecutors?.map(({ user }) => user.id));
  protected readonly canTakeMyself = computed(() => !this.coexecutors()?.some((id) => id === this.myId));
  protected readonly isTakenByMe = computed(() => this.value()?.assignee?.id === this.myId);

  protected readonly preparedAssignee = computed((): PresentedUser | undefined => {
    const value = this.value();
    if (!value) return { id: -1, name: this.text('defaults.no-changes') };
    return value.assignee && { ...value.assignee, id: value.assignee.id || -1 };
  });

  protected toggleSelfAsAssignee(): void {
    const { user } = this.currentUserProvider;
    this.assigneeAndGroupChanged.emit(this.isTakenByMe() || !user ? undefined : takenBy(user, this.issue()));
  }

  protected async changeAssignee(): Promise<void> {
    const chosen = await this.pickers.chooseAssignee({
      selectedItem: [toPickerGroup(this.value(), this.nobody), this.value()?.assignee],
      offlineCollection: await this.offlineCollection(),
      additionalOptions: {
        collection_type: COLLECTION_TYPE,
        include_blank: false,
        excluded_employee_ids: this.coexecutors(),
      },
    });
    if (chosen) this.resolveSelectedOption(chosen);
  }

  private resolveSelectedOption(pair: TwoLevelAssociationValue): void {
    this.assigneeAndGroupChanged.emit(fromPicker(pair, this.nobody));
  }

  private offlineCollection(): Promise<AssociationEntry[]> {
    return this.statusesRepository.getLocalAssignees(this.issue().sequential_id);
  }

  private get myId(): number | undefined {
    return this.currentUserProvider.user?.id;
  }

  private get nobody(): ChosenAssignee {
    return { id: '', name: this.text('modals.employees.without-assignee') };
  }

  private text(key: string): string {
    return this.translate.instant(key) as string;
  }
}
