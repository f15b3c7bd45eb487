import { ChangeDetectionStrategy, Component, computed, inject, input, linkedSignal } from '@angular/core';
import { FormFrameComponent } from '@app/components/form-frame/form-frame.component';
import { PickersController } from '@app/modals/pickers/pickers.controller';
import type { Issue } from '@app/models/issue';
import type { Reference } from '@app/models/reference';
import { LibSelectFieldComponent } from '@kit/fields/lib-select-field.component';
import { PenOutline24IconComponent } from '@kit/icons/pen-outline-24-icon.component';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { ObserversListPipe } from './observers-list.pipe';

export interface ChosenObservers {
  observers: Issue['observers'];
  observerGroups: Reference[];
  contactObservers: Reference[];
}

const EMPLOYEE_ROLE_ACTION = 'assign_employee_observer';
const GROUP_ROLE_ACTION = 'show';

/** Edits the three lists of a ticket's observers and closes with all of them. The caller sends them. */
@Component({
  selector: 'observers',
  imports: [FormFrameComponent, LibSelectFieldComponent, ObserversListPipe, TranslatePipe],
  templateUrl: './observers-modal.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ObserversModalComponent {
  private readonly pickers = inject(PickersController);
  private readonly translate = inject(TranslateService);

  readonly selectedObservers = input<Issue['observers']>([]);
  readonly selectedGroups = input<Reference[]>([]);
  readonly selectedContacts = input<Reference[]>([]);
  /** Contacts can be chosen only if the ticket has a company. */
  readonly issueCompanyId = input<number>();

  protected readonly PenIcon = PenOutline24IconComponent;
  protected readonly observers = linkedSignal(() => this.selectedObservers());
  protected readonly groups = linkedSignal(() => this.selectedGroups());
  protected readonly contacts = linkedSignal(() => this.selectedContacts());

  protected readonly sections = computed(() => [
    { kind: 'observers', people: this.observers, change: () => this.changeObservers() },
    ...(this.issueCompanyId()
      ? [{ kind: 'contacts', people: this.contacts, change: () => this.changeContactObservers() }]
      : []),
    { kind: 'groups', people: this.groups, change: () => this.changeGroups() },
  ]);

  protected async changeObservers(): Promise<void> {
    const chosen = await this.choose<Issue['observers'][number]>('observers', this.observers(), {
      collectionUrl: 'collections/employees',
      grouped: true,
      withInactive: false,
      additionalOptions: { employee_role_action: EMPLOYEE_ROLE_ACTION, group_role_action: GROUP_ROLE_ACTION },
    });
    if (chosen) this.observers.set(chosen);
  }

  protected async changeGroups(): Promise<void> {
    const chosen = await this.choose('groups', this.groups(), {
      collectionUrl: 'collections/groups',
      withInactive: false,
      additionalOptions: { group_role_action: GROUP_ROLE_ACTION },
    });
    if (chosen) this.groups.set(chosen);
  }

  protected async changeContactObservers(): Promise<void> {
    const chosen = await this.choose('contacts', this.contacts(), {
      collectionUrl: 'collections/contacts',
      additionalOptions: { company_id: this.issueCompanyId(), ignore_selected_when_search: true },
    });
    if (chosen) this.contacts.set(chosen);
  }

  protected readonly chosen = (): ChosenObservers => ({
    observers: this.observers(),
    observerGroups: this.groups(),
    contactObservers: this.contacts(),
  });

  private choose<Entry extends Reference = Reference>(
    kind: 'observers' | 'groups' | 'contacts',
    selectedItems: Entry[],
    inputs: Parameters<PickersController['chooseEntries']>[0],
  ): Promise<Entry[] | undefined> {
    const title = this.translate.instant(`modals.observers.${kind}`) as string;
    return this.pickers.chooseEntries<Entry>({ title, selectedItems, includeBlank: false, ...inputs });
  }
}
