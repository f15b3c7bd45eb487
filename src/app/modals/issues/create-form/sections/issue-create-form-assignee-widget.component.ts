import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { CurrentUserProvider } from '@app/core/session/current-user.provider';
import { PickersController } from '@app/modals/pickers/pickers.controller';
import { CachedImagePreviewPipe } from '@app/pipes/cached-image-preview.pipe';
import { LibActionWidgetComponent } from '@kit/fields/lib-action-widget.component';
import { Asterisk8IconComponent } from '@kit/icons/asterisk-8-icon.component';
import { Dropdown16IconComponent } from '@kit/icons/dropdown-16-icon.component';
import { HandIconComponent } from '@kit/icons/hand-icon.component';
import { LibUserWithGroupComponent } from '@kit/people/lib-user-with-group.component';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { type AssigneeChoice, fromPicker, takenBy, toPickerGroup } from '../assignee-choice';

/** Chooses the assignee of a new ticket, with a button for the agent themselves. */
@Component({
  selector: 'app-issue-create-form-assignee-widget',
  imports: [
    AsyncPipe,
    CachedImagePreviewPipe,
    LibActionWidgetComponent,
    LibUserWithGroupComponent,
    TranslatePipe,
  ],
  template: `
    <lib-action-widget
      class="outline"
      [title]="'modals.issue-create-form.fields.assignee.title' | translate"
      [titleIcons]="required() ? REQUIRED_MARK : []"
      [valuePresent]="!!value()"
      [actionIcon]="HandIcon"
      [actionActive]="!disabled()"
      [filled]="isTakenByMe()"
      [secondaryActionIcon]="DropdownIcon"
      [secondaryActionActive]="!disabled()"
      [error]="error()"
      (actionClicked)="assignMyself()"
      (secondaryActionClicked)="choose()"
    >
      @if (value(); as value) {
        <lib-user-with-group
          [user]="value.assignee"
          [group]="value.group"
          [avatarOverride]="(value.assignee?.avatar_url | cachedImagePreview | async) ?? ''"
        />
      }
    </lib-action-widget>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IssueCreateFormAssigneeWidgetComponent {
  private readonly currentUserProvider = inject(CurrentUserProvider);
  private readonly pickers = inject(PickersController);
  private readonly translate = inject(TranslateService);

  /** Undefined when the ticket has neither employee nor group. */
  readonly value = input<AssigneeChoice>();
  readonly required = input(false);
  readonly disabled = input(false);
  readonly error = input<string>();
  readonly assigneeAndGroupChanged = output<AssigneeChoice>();

  protected readonly REQUIRED_MARK = [Asterisk8IconComponent];
  protected readonly HandIcon = HandIconComponent;
  protected readonly DropdownIcon = Dropdown16IconComponent;

  protected readonly isTakenByMe = computed(() => {
    const { user } = this.currentUserProvider;
    return !!user && this.value()?.assignee?.id === user.id;
  });

  protected assignMyself(): void {
    const { user } = this.currentUserProvider;
    if (!user || this.isTakenByMe()) void this.choose();
    else this.assigneeAndGroupChanged.emit(takenBy(user, this.value()?.group));
  }

  protected async choose(): Promise<void> {
    const value = this.value() ?? {};
    const nobody = this.translate.instant('modals.employees.without-assignee') as string;
    const chosen = await this.pickers.chooseAssignee({
      selectedItem: [toPickerGroup(value, nobody), value.assignee],
    });
    if (chosen) this.assigneeAndGroupChanged.emit(fromPicker(chosen));
  }
}
