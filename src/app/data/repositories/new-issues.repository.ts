import { inject, Injectable } from '@angular/core';
import { ErrorTrackerService } from '@app/core/error-tracker/error-tracker.service';
import { ErrorsHandler } from '@app/core/http/errors-handler';
import { IssuesApiSource } from '@app/data/api-sources/issues.api-source';
import type { Issue } from '@app/models/issue';
import type { CustomParameter } from '@kit/custom-parameters/custom-parameter';
import type { HttpClientResult } from '@kit/http/http-client-result';
import { isAnswerLost } from './answered-record';
import { IssueChanges, isTicket } from './issue-changes';

/** What came of a new ticket. */
export type CreationOutcome =
  | { issue: Issue }
  /** Refused, with the reasons by field. */
  | { errors: unknown }
  /** Nobody knows whether the ticket exists: the answer got lost, or was none. */
  | { isUnknown: true }
  /** There is no ticket, and the agent knows why. */
  | undefined;

@Injectable({ providedIn: 'root' })
export class NewIssuesRepository {
  private readonly apiSource = inject(IssuesApiSource);
  private readonly errorsHandler = inject(ErrorsHandler);
  private readonly errorTracker = inject(ErrorTrackerService);
  private readonly issueChanges = inject(IssueChanges);

  /** Sent once only: the server can't tell a repeated ticket from a second one. */
  async create(body: object): Promise<CreationOutcome> {
    const result = await this.apiSource.createIssue(body);
    if (!result.success) return this.failed(result);
    if (isTicket(result.data)) return { issue: await this.keep(result.data) };
    const answer: { errors?: unknown } | null = result.data;
    return answer?.errors ? { errors: answer.errors } : { isUnknown: true };
  }

  /** What the form for a kind of work asks for; nothing when the server didn't say. */
  async getCustomParameters(workTypeId: number): Promise<CustomParameter[] | undefined> {
    const { data } = await this.apiSource.getCustomParameters(workTypeId);
    return Array.isArray(data) ? data : undefined;
  }

  private failed(result: HttpClientResult): CreationOutcome {
    if (isAnswerLost(result)) return { isUnknown: true };
    const { status, errorResponse, context } = result;
    // Without a network the agent has been told.
    if (status === 0) return undefined;
    if (status === 422)
      return { errors: (errorResponse as { errors?: unknown } | null)?.errors ?? errorResponse };
    this.errorsHandler.handleErrorResponse({ status, error: errorResponse }, context);
    return undefined;
  }

  /** The ticket exists, whether or not the phone can store it. */
  private async keep(issue: Issue): Promise<Issue> {
    try {
      await this.issueChanges.changed(issue);
    } catch (error) {
      this.errorTracker.sendError(error);
    }
    return issue;
  }
}
