import { inject, Injectable } from '@angular/core';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { IssuesRepository } from '@app/data/repositories/issues.repository';
import type { ActivitySource } from '@app/models/activity-source';
import type { Issue } from '@app/models/issue';
import type { Outcome } from '@kit/http/outcome';
import { TranslateService } from '@ngx-translate/core';
import type { AssociationEntry } from '../association/association';
import { PickersController } from '../pickers/pickers.controller';

/** The server's id for "nobody" and "no group". */
const NONE = -1;

/** Lets the agent assign a ticket to a group, an employee or nobody. Returns nothing when nothing was changed. */
@Injectable({ providedIn: 'root' })
export class ChangeAssigneeUseCase {
  private readonly issuesRepository = inject(IssuesRepository);
  private readonly loaderProvider = inject(LoaderProvider);
  private readonly pickers = inject(PickersController);
  private readonly translate = inject(TranslateService);

  async execute(issue: Issue, activitySource: ActivitySource): Promise<Outcome<Issue> | undefined> {
    const chosen = await this.choose(issue);
    if (!chosen) return undefined;
    const [group, employee] = chosen;
    if (isSame(group, issue.group_id) && isSame(employee, issue.assignee_id)) return undefined;

    const fields = {
      assignee_id: idOrNone(employee),
      group_id: idOrNone(group),
      activity_source: activitySource,
    };
    return this.loaderProvider.during(() =>
      this.issuesRepository.updateAssignee(issue.sequential_id, fields),
    );
  }

  private choose(issue: Issue) {
    return this.pickers.chooseAssignee({
      selectedItem: [this.chosenGroup(issue), issue.assignee],
      additionalOptions: {
        excluded_employee_ids: (issue.coexecutors ?? []).map(({ user }) => user.id),
      },
    });
  }

  /** Employees without a group stand in one whose id is null. The entry for nobody has an empty id. */
  private chosenGroup({ assignee, group }: Issue): AssociationEntry {
    if (group) return group;
    if (assignee) return { id: null };
    return { id: '', name: this.translate.instant('modals.employees.without-assignee') as string };
  }
}

const isSame = ({ id }: AssociationEntry, current: number | null | undefined): boolean =>
  (id ?? null) === (current ?? null);

/** Entries such as "nobody" have a text as their id. */
const idOrNone = ({ id }: AssociationEntry): number => Number(id) || NONE;
