import { inject, Injectable } from '@angular/core';
import { ErrorTrackerService } from '@app/core/error-tracker/error-tracker.service';
import { foundRecord, isRecord, type RecordAnswer } from '@app/core/records/record-answer';
import { RecordChanges } from '@app/core/records/record-changes';
import { type Reading, serversAnswer } from '@app/core/records/reading';
import { CoexecutorsApiSource } from '@app/data/api-sources/coexecutors.api-source';
import { IssuesApiSource } from '@app/data/api-sources/issues.api-source';
import { IssuesDbSource, nestedIn } from '@app/data/db-sources/issues.db-source';
import { objectWith } from '@app/data/db-sources/json-conditions';
import type { CoexecutorsAnswer, Issue } from '@app/models/issue';
import type { ActionAnswer } from '@app/models/offline-actions/async-action-params';
import type { PagedCollection } from '@app/models/paged';
import type { ServerRecord } from '@app/models/reference';
import type { BodyOrNothing } from '@app/core/http/request.service';
import { NetworkService } from '@app/core/network/network.service';
import { SignedInSession } from '@app/core/session/signed-in-session';
import type { HttpClientRequestOptions } from '@kit/http/http-client.service';
import type { Outcome } from '@kit/http/outcome';
import { AskedAhead } from './asked-ahead';
import { IssueChanges } from './issue-changes';
import { IssuePages } from './issue-pages';
import { ServerOrLocal } from './server-or-local';
import { asksForSome } from './stored-pages';

type IssueList = PagedCollection<Issue>;
export type IssuesParams = Record<string, unknown> & { page?: number };

@Injectable({ providedIn: 'root' })
export class IssuesRepository {
  private readonly apiSource = inject(IssuesApiSource);
  private readonly coexecutorsApiSource = inject(CoexecutorsApiSource);
  private readonly dbSource = inject(IssuesDbSource);
  private readonly changes = inject(RecordChanges);
  private readonly errorTracker = inject(ErrorTrackerService);
  private readonly issueChanges = inject(IssueChanges);
  private readonly issuePages = inject(IssuePages);
  private readonly serverOrLocal = inject(ServerOrLocal);
  private readonly networkService = inject(NetworkService);
  private readonly askedAhead = new AskedAhead<BodyOrNothing<IssueList>>(inject(SignedInSession));

  /** Asks for the first page of a list that is about to open. */
  askAhead(params: IssuesParams): void {
    if (this.networkService.hasConnection()) {
      this.askedAhead.ask(params, () => this.apiSource.getIssues(params));
    }
  }

  /** @param offersAll while the server is silent, show all tickets of the phone's copy, also where a filter is on. */
  getIssues(params: IssuesParams, { offersAll = false } = {}): Promise<Reading<IssueList>> {
    const isCopyWider = asksForSome(params);
    return this.issuePages.get({
      apiCall: () => this.askedAhead.take(params) ?? this.apiSource.getIssues(params),
      page: params.page,
      replace: true,
      isCopyWider,
      waitsForServer: isCopyWider && !offersAll,
    });
  }

  /** The tickets of the phone's copy, newest first, also when there is a network. */
  getStoredIssues(page?: number): Promise<IssueList> {
    return this.issuePages.getStored(page);
  }

  getNestedIssues(sequentialId: number, page: number, sort?: string): Promise<Reading<IssueList>> {
    return this.issuePages.get({
      apiCall: () => this.apiSource.getNestedIssues(sequentialId, { page, sort_by: sort }),
      page,
      where: { parent: objectWith('sequential_id', sequentialId) },
      list: nestedIn(sequentialId),
      replace: false,
    });
  }

  searchIssues(params: IssuesParams): Promise<Reading<IssueList>> {
    return this.issuePages.get({
      apiCall: () => this.apiSource.searchIssues(params),
      replace: false,
      isOnServerOnly: true,
    });
  }

  /** For a card: also tells why there is no record. The ticket is returned before it is stored. */
  openIssue(sequentialId: number): Promise<Reading<RecordAnswer<Issue>>> {
    return this.readIssue(sequentialId, { answersFirst: true });
  }

  async getIssue(sequentialId: number): Promise<Issue | undefined> {
    return foundRecord((await this.readIssue(sequentialId)).value);
  }

  /** The ticket as the server has it, however late the answer; nothing when there is none. */
  async getLatestIssue(sequentialId: number): Promise<Issue | undefined> {
    return foundRecord(await serversAnswer(await this.readIssue(sequentialId)));
  }

  /** After a lost answer only the server knows whether the ticket was changed. */
  async refreshIssue(sequentialId: number): Promise<void> {
    const { moment } = this.changes;
    const issue = await this.getLatestIssue(sequentialId);
    if (!issue) return;
    if (this.changes.changedSince('issue', issue.id, moment)) return this.refreshIssue(sequentialId);
    this.changes.loaded('issue', issue);
  }

  /** Stores the ticket that the server sends after a change, and tells every screen. */
  async keep(answer: ActionAnswer<Issue>, asked: number): Promise<void> {
    // The answer to a repeated request may lack the ticket.
    if (!isRecord(answer)) return;
    const isOvertaken = this.changes.changedSince('issue', answer.id, asked);
    await this.issueChanges.changed(answer);
    // Of two changes at once, the answer that comes last may be the older one.
    if (isOvertaken) this.refreshLater(answer.sequential_id);
  }

  /** The ticket of the phone's copy, also when there is a network. */
  getStoredIssue(sequentialId: number): Promise<Issue | undefined> {
    return this.dbSource.getIssue(sequentialId);
  }

  updateType(sequentialId: number, workTypeId: number): Promise<Outcome<Issue>> {
    return this.change(() => this.apiSource.updateType(sequentialId, workTypeId));
  }

  updatePriority(sequentialId: number, priorityId: number): Promise<Outcome<Issue>> {
    return this.change(() => this.apiSource.updatePriority(sequentialId, priorityId));
  }

  updateClient(sequentialId: number, fields: ServerRecord): Promise<Outcome<Issue>> {
    return this.change(() => this.apiSource.updateClient(sequentialId, fields));
  }

  updateAssignee(sequentialId: number, fields: ServerRecord): Promise<Outcome<Issue>> {
    return this.change(() => this.apiSource.updateAssignee(sequentialId, fields));
  }

  updateDeadlineAt(sequentialId: number, fields: ServerRecord): Promise<Outcome<Issue>> {
    return this.change(() => this.apiSource.updateDeadlineAt(sequentialId, fields));
  }

  updateExecutionTime(sequentialId: number, fields: ServerRecord): Promise<Outcome<Issue>> {
    return this.change(() => this.apiSource.updateExecutionTime(sequentialId, fields));
  }

  updateTitle(sequentialId: number, title: string): Promise<Outcome<Issue>> {
    return this.change(() => this.apiSource.updateTitle(sequentialId, title));
  }

  updateDescription(sequentialId: number, description: string): Promise<Outcome> {
    return this.serverOrLocal.change(
      () => this.apiSource.updateDescription(sequentialId, description),
      () => this.issueChanges.changedPartly(sequentialId, () => ({ description })),
    );
  }

  createCoexecutor(sequentialId: number, body: ServerRecord): Promise<Outcome<CoexecutorsAnswer>> {
    return this.changeCoexecutors(sequentialId, () =>
      this.coexecutorsApiSource.createCoexecutor(sequentialId, body),
    );
  }

  destroyCoexecutor(sequentialId: number, coexecutorId: number): Promise<Outcome<CoexecutorsAnswer>> {
    return this.changeCoexecutors(sequentialId, () =>
      this.coexecutorsApiSource.destroyCoexecutor(sequentialId, coexecutorId),
    );
  }

  joinToObservers(sequentialId: number): Promise<Outcome<Issue>> {
    return this.change(() => this.apiSource.joinToObservers(sequentialId));
  }

  removeSelfFromObservers(sequentialId: number): Promise<Outcome<Issue>> {
    return this.change(() => this.apiSource.removeFromObservers(sequentialId));
  }

  updateObservers(sequentialId: number, fields: ServerRecord): Promise<Outcome<Issue>> {
    return this.change(() => this.apiSource.updateObservers(sequentialId, fields));
  }

  updateCustomParameters(
    sequentialId: number,
    body: ServerRecord,
    options?: HttpClientRequestOptions,
  ): Promise<Outcome<ActionAnswer<Issue>>> {
    return this.change(() => this.apiSource.updateCustomParameters(sequentialId, body, options));
  }

  private readIssue(
    sequentialId: number,
    { answersFirst }: { answersFirst?: boolean } = {},
  ): Promise<Reading<RecordAnswer<Issue>>> {
    return this.serverOrLocal.read({
      apiCall: () => this.apiSource.getIssue(sequentialId),
      saver: async (issue, asked) => {
        if (!this.changes.changedSince('issue', issue.id, asked)) await this.dbSource.saveIssue(issue);
      },
      fallback: () => this.dbSource.openIssue(sequentialId),
      answersFirst,
    });
  }

  private change(apiCall: () => Promise<Outcome<Issue>>): Promise<Outcome<Issue>> {
    return this.serverOrLocal.change(apiCall, (issue, asked) => this.keep(issue, asked));
  }

  /** The agent doesn't wait for this, since their change is done. */
  private refreshLater(sequentialId: number): void {
    this.refreshIssue(sequentialId).catch((error: unknown) => this.errorTracker.sendError(error));
  }

  private async changeCoexecutors(
    sequentialId: number,
    apiCall: () => Promise<Outcome<CoexecutorsAnswer>>,
  ): Promise<Outcome<CoexecutorsAnswer>> {
    const outcome = await this.serverOrLocal.change(apiCall, ({ coexecutors = [] }) =>
      this.issueChanges.changedPartly(sequentialId, () => ({ coexecutors })),
    );
    // A colleague may have changed the people meanwhile, so load the ticket again.
    if (outcome.kind === 'refused') this.refreshLater(sequentialId);
    return outcome;
  }
}
