import { inject, Pipe, type PipeTransform } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';

interface Person {
  id?: number | null;
  name?: string | null;
  fullName?: string | null;
}

/** The id of the choices "no group" and "no assignee". */
const NOBODY_ID = -1;

/** The group, the employee or both that a ticket is assigned to. */
@Pipe({ name: 'assigneeName' })
export class AssigneeNamePipe implements PipeTransform {
  private readonly noAssignee = inject(TranslateService).instant(
    'modals.employees.without-assignee',
  ) as string;

  transform(assignee?: Person | null, group?: Person | null): string {
    const names = [group, assignee]
      .filter((person) => person && person.id !== NOBODY_ID)
      .map((person) => person?.name || person?.fullName);
    return names.filter(Boolean).join(' \\ ') || this.noAssignee;
  }
}
