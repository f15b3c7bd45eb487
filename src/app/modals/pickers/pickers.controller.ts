import { inject, Injectable, type InputSignal, type InputSignalWithTransform } from '@angular/core';
import type { LoadTreeLevel } from '@app/modals/tree-select/tree-level';
import { type CanDismiss, ModalPages } from '@app/core/ui/modal-pages';
import { PrioritiesRepository } from '@app/data/repositories/priorities.repository';
import { WorkTypesRepository } from '@app/data/repositories/work-types.repository';
import type { Priority } from '@app/models/priority';
import type { DocumentWarehouse } from '@app/models/material-assets-document';
import type { TreeCollectionItem } from '@app/models/tree-page';
import type { WorkTypeNode } from '@app/models/work-type';
import { TranslateService } from '@ngx-translate/core';
import type { AssociationEntry, AssociationGroup } from '../association/association';
import type { AssociationModalComponent } from '../association/association-modal.component';
import type { TwoLevelAssociationModalComponent } from '../association/two-level-association-modal.component';
import type { ChangeStringParameterModalComponent } from '../change-string-parameter/change-string-parameter-modal.component';
import type { DatePeriodModal } from '../date-period/date-period-modal.component';
import type { Option, OptionsModalComponent } from '../options/options-modal.component';
import type { TreeSelectComponent } from '../tree-select/tree-select.component';
import { chosenWorkType, type WorkTypeItem, workTypesTree } from '../work-type/work-types-tree';
import type { ChosenEmployee, EmployeesModalComponent } from '../employees/employees-modal.component';
import type { SelectWarehouseModalComponent } from '../warehouse/select-warehouse-modal.component';

const EMPLOYEE_ROLE_ACTION = 'assign_employee_or_coexecutor';
const GROUP_ROLE_ACTION = 'show';

/** The inputs of a component, as an object. */
export type InputsOf<C> = {
  [
    Name in keyof C as C[Name] extends InputSignalWithTransform<infer _R, infer _W> ? Name : never
  ]?: C[Name] extends InputSignal<infer Value> ? Value : never;
};

type AssociationInputs = Omit<InputsOf<AssociationModalComponent>, 'multiple'>;

type TwoLevelInputs = Omit<InputsOf<TwoLevelAssociationModalComponent>, 'multiple' | 'grouped'> & {
  levelKeys: readonly [group: string, item: string];
};

type OptionInputs<Id> = Omit<InputsOf<OptionsModalComponent>, 'multiple' | 'options' | 'selected'> & {
  options: readonly Option<Id>[] | (() => Promise<readonly Option<Id>[] | undefined>);
  selected?: readonly (Id | undefined)[];
};

type TreeInputs = Omit<InputsOf<TreeSelectComponent>, 'multiple'> & { loadCollection: LoadTreeLevel };

/** The client and kind of work by which the server offers priorities. */
export interface PriorityInputs {
  currentPriority?: Pick<Priority, 'id'> | null;
  params?: { companyId?: number; contactId?: number; workTypeId?: number };
}

/** The client and action by which the server offers kinds of work. */
export interface WorkTypeInputs {
  currentType?: { id: number | string } | null;
  companyId?: number;
  contactId?: number;
  /** What the agent will do with the chosen kind of work. */
  issueRoleAction: 'create' | 'update_type';
  /** Also offers "none". */
  includeBlank?: boolean;
}

/** Opens the pickers. Each method returns undefined when the agent went back; then keep the old value. */
@Injectable({ providedIn: 'root' })
export class PickersController {
  private readonly modalPages = inject(ModalPages);
  private readonly prioritiesRepository = inject(PrioritiesRepository);
  private readonly translate = inject(TranslateService);
  private readonly workTypesRepository = inject(WorkTypesRepository);

  async chooseEntry<Entry extends AssociationEntry>(
    inputs: AssociationInputs,
    canDismiss?: CanDismiss<Entry>,
  ): Promise<Entry | undefined> {
    const { AssociationModalComponent } = await import('../association/association-modal.component');
    return this.modalPages.open(AssociationModalComponent, inputs, { canDismiss });
  }

  /** An empty list means "none". */
  async chooseEntries<Entry extends AssociationEntry>(
    inputs: AssociationInputs,
    canDismiss?: CanDismiss<Entry[]>,
  ): Promise<Entry[] | undefined> {
    const { AssociationModalComponent } = await import('../association/association-modal.component');
    return this.modalPages.open(AssociationModalComponent, { ...inputs, multiple: true }, { canDismiss });
  }

  /** For a group chosen alone, the item's id is -1. */
  async chooseGroupAndItem<Group extends AssociationGroup, Item extends AssociationEntry>(
    inputs: TwoLevelInputs,
  ): Promise<[Group, Item] | undefined> {
    const { TwoLevelAssociationModalComponent } =
      await import('../association/two-level-association-modal.component');
    return this.modalPages.open<[Group, Item]>(TwoLevelAssociationModalComponent, inputs);
  }

  /** Chooses a group, or an employee of a group, for a ticket. */
  chooseAssignee<Group extends AssociationGroup, Item extends AssociationEntry>({
    additionalOptions,
    ...inputs
  }: Omit<TwoLevelInputs, 'levelKeys'>): Promise<[Group, Item] | undefined> {
    return this.chooseGroupAndItem({
      title: this.translate.instant('modals.employees.search-placeholder') as string,
      collectionUrl: 'collections/assignees',
      levelKeys: ['group_id', 'assignee_id'],
      filterSearchableCollection: true,
      ...inputs,
      additionalOptions: {
        employee_role_action: EMPLOYEE_ROLE_ACTION,
        group_role_action: GROUP_ROLE_ACTION,
        ...additionalOptions,
      },
    });
  }

  /** Chooses one of the warehouses that a new document can name. */
  async chooseWarehouse(
    inputs: InputsOf<SelectWarehouseModalComponent>,
  ): Promise<DocumentWarehouse | undefined> {
    const { SelectWarehouseModalComponent } = await import('../warehouse/select-warehouse-modal.component');
    return this.modalPages.open(SelectWarehouseModalComponent, inputs);
  }

  async chooseEmployee(inputs: InputsOf<EmployeesModalComponent>): Promise<ChosenEmployee | undefined> {
    const { EmployeesModalComponent } = await import('../employees/employees-modal.component');
    return this.modalPages.open(EmployeesModalComponent, inputs);
  }

  async chooseFromTree(
    inputs: TreeInputs,
    canDismiss?: CanDismiss<TreeCollectionItem>,
  ): Promise<TreeCollectionItem | undefined> {
    const { TreeSelectComponent } = await import('../tree-select/tree-select.component');
    return this.modalPages.open(TreeSelectComponent, inputs, { canDismiss });
  }

  /** An empty list means "none". */
  async chooseSeveralFromTree(
    inputs: TreeInputs,
    canDismiss?: CanDismiss<TreeCollectionItem[]>,
  ): Promise<TreeCollectionItem[] | undefined> {
    const { TreeSelectComponent } = await import('../tree-select/tree-select.component');
    return this.modalPages.open(TreeSelectComponent, { ...inputs, multiple: true }, { canDismiss });
  }

  /** Chooses one of the priorities that a ticket of this client and kind of work can have. */
  async choosePriority(
    { currentPriority, params = {} }: PriorityInputs,
    canDismiss?: CanDismiss<Priority | undefined>,
  ): Promise<Priority | undefined> {
    const { companyId: company_id, contactId: contact_id, workTypeId: work_type_id } = params;
    let offered: readonly Priority[] | undefined;
    const withId = (id?: number) => offered?.find((priority) => priority.id === id);
    const inputs = {
      title: this.translate.instant('modals.priority.title') as string,
      withSearch: false,
      options: async () =>
        (offered = await this.prioritiesRepository.getPriorities({ company_id, contact_id, work_type_id })),
      selected: [currentPriority?.id],
    };
    return withId(await this.chooseOption(inputs, canDismiss && ((id) => canDismiss(withId(id)))));
  }

  async chooseWorkType(
    { currentType, companyId, contactId, issueRoleAction, includeBlank }: WorkTypeInputs,
    canDismiss?: CanDismiss<WorkTypeNode | undefined>,
  ): Promise<WorkTypeNode | undefined> {
    const options = {
      company_id: companyId,
      contact_id: contactId,
      issue_role_action: issueRoleAction,
      for_issue: true,
      include_blank: includeBlank || undefined,
    };
    const inputs = {
      ...this.workTypesTree(options),
      searchPlaceholder: this.translate.instant('modals.type.title') as string,
      selected: currentType && chosenWorkType(currentType.id),
    };
    const item: WorkTypeItem | undefined = await this.chooseFromTree(
      inputs,
      canDismiss && (({ node }: WorkTypeItem) => canDismiss(node)),
    );
    return item?.node;
  }

  /** Chooses kinds of work by their ids. An empty list means "none". */
  async chooseWorkTypes(title: string, ids: readonly number[]): Promise<number[] | undefined> {
    const items = await this.chooseSeveralFromTree({
      ...this.workTypesTree(),
      searchPlaceholder: title,
      selectedItems: ids.map(chosenWorkType),
    });
    return items?.map(({ value }) => Number(value));
  }

  /** Chooses one of the caller's options. Returns its `id`, which may be null. */
  async chooseOption<Id>(inputs: OptionInputs<Id>, canDismiss?: CanDismiss<Id>): Promise<Id | undefined> {
    const { OptionsModalComponent } = await import('../options/options-modal.component');
    return this.modalPages.open(OptionsModalComponent, inputs, { canDismiss });
  }

  /** An empty list means "none". */
  async chooseOptions<Id>(inputs: OptionInputs<Id>): Promise<Id[] | undefined> {
    const { OptionsModalComponent } = await import('../options/options-modal.component');
    return this.modalPages.open(OptionsModalComponent, { ...inputs, multiple: true });
  }

  /** Edits one line of text, typed or scanned. The result may be an empty text. */
  async enterText(
    inputs: InputsOf<ChangeStringParameterModalComponent>,
    canDismiss?: CanDismiss<string>,
  ): Promise<string | undefined> {
    const { ChangeStringParameterModalComponent } =
      await import('../change-string-parameter/change-string-parameter-modal.component');
    return this.modalPages.open(ChangeStringParameterModalComponent, inputs, { canDismiss });
  }

  /** Returns both ends in the form in which it was given them. */
  async choosePeriod(
    inputs: InputsOf<DatePeriodModal>,
  ): Promise<readonly [from: string, to: string] | undefined> {
    const { DatePeriodModal } = await import('../date-period/date-period-modal.component');
    return this.modalPages.open(DatePeriodModal, inputs);
  }

  private workTypesTree(options?: object) {
    return workTypesTree((params) => this.workTypesRepository.getWorkTypes(params), options);
  }
}
