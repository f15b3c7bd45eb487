import { inject, Pipe, type PipeTransform } from '@angular/core';
import type { Issue } from '@app/models/issue';
import { AssigneeNamePipe } from '@app/pipes/assignee-name.pipe';
import { TranslateService } from '@ngx-translate/core';

/** The co-executors of a ticket: the name of a single one, or how many there are. */
@Pipe({ name: 'issueCoexecutors' })
export class IssueCoexecutorsPipe implements PipeTransform {
  private readonly assigneeName = new AssigneeNamePipe();
  private readonly translate = inject(TranslateService);

  transform(coexecutors?: Issue['coexecutors'] | null, isListForm = false): string {
    if (!coexecutors?.length) return this.translate.instant('defaults.not-mentioned-brackets') as string;
    const count = coexecutors.length;
    if (isListForm && count > 1) {
      return this.translate.instant('pages.issues.coexecutors-count', { count }) as string;
    }
    return coexecutors.map(({ user, group }) => this.assigneeName.transform(user, group)).join(', ');
  }
}
