import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  type OnInit,
  signal,
} from '@angular/core';
import { CustomRadioButtonComponent } from '@kit/fields/custom-radio-button.component';
import { PickerFrameComponent } from '@app/components/picker-frame/picker-frame.component';
import { PickerRows } from '@app/core/lists/picker-rows';
import { isBlankId } from '@app/core/shared/blank-id';
import { injectOwnModal } from '@app/core/ui/own-modal';
import { AbsoluteUrlPipe } from '@app/pipes/absolute-url.pipe';
import { EmployeeModel, type GroupedEmployees } from '@app/services/employees/employee.model';
import { LibUserAvatarComponent } from '@kit/people/lib-user-avatar.component';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { AssociationRowComponent } from '@app/components/association-row/association-row.component';

type ListedEmployee = GroupedEmployees['employees'][number];

export interface ChosenEmployee {
  /** -1 when the whole group was chosen. The entry for "nobody" has the id -1 too. */
  employee: ListedEmployee | -1;
  group: GroupedEmployees;
}

/** How many employees of a group are shown. The others are found by the search. */
const EMPLOYEES_AT_ONCE = 30;

/** Chooses an employee, or a whole group if a ticket may be assigned to one. Works offline too. */
@Component({
  selector: 'page-modal-employees',
  imports: [
    AbsoluteUrlPipe,
    AssociationRowComponent,
    CustomRadioButtonComponent,
    LibUserAvatarComponent,
    PickerFrameComponent,
    TranslatePipe,
  ],
  templateUrl: './employees-modal.component.html',
  styleUrls: [
    '../association/association-modal.component.css',
    '../association/two-level-association-modal.component.css',
    './employees-modal.component.css',
  ],
  host: { class: 'ion-page' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EmployeesModalComponent implements OnInit {
  private readonly employeeModel = inject(EmployeeModel);
  private readonly translate = inject(TranslateService);
  private readonly ownModal = injectOwnModal();

  readonly selectedEmployee = input<{ id?: number } | null>();
  readonly selectedGroup = input<{ id?: number } | null>();
  readonly employeeType = input<'assignee' | 'performer'>('assignee');

  protected readonly SEARCH_DEBOUNCE = 500;
  protected readonly list = new PickerRows<GroupedEmployees>(async () => {
    const collection = await this.getEmployees();
    return { collection, totalCount: collection.length, totalPages: 1 };
  });
  protected readonly showSearchAlert = computed(() =>
    this.list.items().some(({ employees }) => employees.length >= EMPLOYEES_AT_ONCE),
  );

  private readonly searchText = signal('');
  private employees?: GroupedEmployees[];

  ngOnInit(): void {
    void this.list.reload();
  }

  protected getItems(text: string): void {
    this.searchText.set(text.trim());
    void this.list.reload();
  }

  protected chooseGroup(group: GroupedEmployees): void {
    this.dismiss({ employee: -1, group });
  }

  protected chooseEmployee(employee: ListedEmployee, group: GroupedEmployees): void {
    this.dismiss({ employee, group });
  }

  protected dismiss(answer?: ChosenEmployee): void {
    this.ownModal.dismiss(answer);
  }

  protected isCheckedGroup({ id }: GroupedEmployees): boolean {
    return isBlankId(this.selectedEmployee()?.id) && !isBlankId(id) && id === this.selectedGroup()?.id;
  }

  /** An employee stands in each of their groups, but is shown as chosen only in the chosen one. */
  protected isCheckedEmployee(group: GroupedEmployees, { id }: ListedEmployee): boolean {
    const [employee, chosenGroup] = [this.selectedEmployee()?.id, this.selectedGroup()?.id];
    if (isBlankId(employee)) return isBlankId(id) && isBlankId(chosenGroup);
    return id === employee && group.id === (chosenGroup ?? -1);
  }

  private async getEmployees(): Promise<GroupedEmployees[]> {
    const text = this.searchText();
    const nobody = this.translate.instant(
      `modals.employees.without-${this.employeeType() === 'performer' ? 'executor' : 'assignee'}`,
    ) as string;
    if (text) return this.employeeModel.findEmployees(text, nobody);
    return (this.employees ??= await this.employeeModel.getGroupedEmployees(nobody));
  }
}
