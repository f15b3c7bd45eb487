import { inject, Pipe, type PipeTransform } from '@angular/core';
import type { Reference } from '@app/models/reference';
import { TranslateService } from '@ngx-translate/core';

type Observers = readonly Reference[] | null;

/** The observers of a ticket (employees, groups and contacts): the name of a single one, or how many there are. */
@Pipe({ name: 'issuesListObservers' })
export class IssuesListObserversPipe implements PipeTransform {
  private readonly translate = inject(TranslateService);

  transform(observers?: Observers, observerGroups?: Observers, contactObservers?: Observers): string {
    const all = [observers, observerGroups, contactObservers].flatMap((list) => list ?? []);
    if (all.length === 1) return all[0].name ?? '';
    return this.translate.instant(all.length ? 'pages.issues.observers-count' : 'modals.observers.blank', {
      count: all.length,
    }) as string;
  }
}
