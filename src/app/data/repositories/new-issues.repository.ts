import { inject, Injectable } from '@angular/core';
import { IssuesApiSource } from '@app/data/api-sources/issues.api-source';
import { EventsBus } from '@app/core/ui/events-bus';
import type { Issue } from '@app/models/issue';
import type { CustomParameter } from '@kit/custom-parameters/custom-parameter';
import type { Outcome } from '@kit/http/outcome';
import { IssueChanges } from './issue-changes';
import { ServerOrLocal } from './server-or-local';

@Injectable({ providedIn: 'root' })
export class NewIssuesRepository {
  private readonly apiSource = inject(IssuesApiSource);
  private readonly eventsBus = inject(EventsBus);
  private readonly issueChanges = inject(IssueChanges);
  private readonly serverOrLocal = inject(ServerOrLocal);

  create(body: object): Promise<Outcome<Issue>> {
    return this.serverOrLocal.change(
      () => this.apiSource.createIssue(body),
      (issue) => {
        this.eventsBus.publish('created:record', 'issue');
        return this.issueChanges.changed(issue);
      },
    );
  }

  /** The custom fields of a kind of work; nothing when the server gave no answer. */
  async getCustomParameters(workTypeId: number): Promise<CustomParameter[] | undefined> {
    const parameters = await this.apiSource.getCustomParameters(workTypeId);
    return Array.isArray(parameters) ? parameters : undefined;
  }
}
