import { inject, Pipe, type PipeTransform } from '@angular/core';
import type { Reference } from '@app/models/reference';
import { TranslateService } from '@ngx-translate/core';

/** The names of all observers of a ticket on one line. */
@Pipe({ name: 'observersList' })
export class ObserversListPipe implements PipeTransform {
  private readonly nobody = inject(TranslateService).instant('modals.observers.blank') as string;

  transform(employees: Reference[] = [], groups: Reference[] = [], contacts: Reference[] = []): string {
    const all = [...employees, ...contacts, ...groups];
    return all.length ? all.map(({ name }) => name).join(', ') : this.nobody;
  }
}
