import { inject, Injectable } from '@angular/core';
import { DbService } from '@app/core/database/db.service';
import { unmarked } from '@app/core/database/stored-records';
import { SettingsModel } from '@app/core/settings/settings.model';
import { ServerOrLocal } from '@app/data/repositories/server-or-local';
import type { Employee, EmployeeGroup } from '@app/models/employee';
import { TranslateService } from '@ngx-translate/core';
import { EmployeeService } from './employee.service';

export interface GroupedEmployees extends EmployeeGroup {
  employees: Pick<Employee, 'id' | 'name' | 'avatar_url'>[];
}

/** The id of "nobody" and of "no group". */
const NONE = -1;

/**
 * The employees that a picker offers, by group. They come from the phone's copy, which is renewed whenever a picker
 * opens.
 */
@Injectable({ providedIn: 'root' })
export class EmployeeModel {
  private readonly employeeService = inject(EmployeeService);
  private readonly db = inject(DbService);
  private readonly settingsModel = inject(SettingsModel);
  private readonly translate = inject(TranslateService);
  private readonly serverOrLocal = inject(ServerOrLocal);

  async getGroupedEmployees(noAssigneeName?: string): Promise<GroupedEmployees[]> {
    await this.serverOrLocal.call({
      apiCall: () => this.employeeService.getEmployees({ employee_role_action: 'show_in_list' }),
      saver: (employees) => this.db.saveEmployees(employees),
      withToast: true,
    });
    return this.findEmployees('', noAssigneeName);
  }

  /** "Nobody" and the groups are offered whatever the agent searches for. */
  async findEmployees(
    search: string,
    noAssigneeName = this.text('modals.employees.without-assignee'),
  ): Promise<GroupedEmployees[]> {
    await this.serverOrLocal.call({
      apiCall: () => this.employeeService.getGroups({ group_role_action: 'show' }),
      saver: (answer) => this.db.saveGroups(answer),
    });
    const groups = this.db.getGroups().map(unmarked);
    const membersOf = (group: number | number[]) => this.db.getEmployeesByGroup(group, search).map(unmarked);
    const nobody = {
      id: NONE,
      name: noAssigneeName,
      avatar_url: this.settingsModel.getSetting('default_avatar_url') ?? '',
    };
    return [
      {
        id: NONE,
        name: this.text('modals.employees.without-group'),
        employees: [nobody, ...membersOf(groups.map(({ id }) => id))],
      },
      ...groups.map((group) => ({ ...group, employees: membersOf(group.id) })),
    ];
  }

  private text(key: string): string {
    return this.translate.instant(key) as string;
  }
}
