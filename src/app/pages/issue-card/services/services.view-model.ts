import { computed, DestroyRef, inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { knownRows } from '@app/core/lists/known-rows';
import { PagedList } from '@app/core/lists/paged-list';
import type { PagedRows } from '@app/core/lists/paged-rows';
import { reloadWhenUnanswered } from '@app/core/lists/reload-when-unanswered';
import { NetworkService } from '@app/core/network/network.service';
import { RecordChanges } from '@app/core/records/record-changes';
import { SeenRecords } from '@app/core/records/seen-records';
import { reshaped } from '@app/core/records/reading';
import { EventsBus } from '@app/core/ui/events-bus';
import { injectRouteNumber } from '@app/core/ui/route-number';
import { isWholeTicket } from '@app/data/repositories/issue-changes';
import { IssuesRepository } from '@app/data/repositories/issues.repository';
import { ServicesRepository } from '@app/data/repositories/services.repository';
import { WritingOffsRepository } from '@app/data/repositories/writing-offs.repository';
import type { Issue } from '@app/models/issue';
import type { IssueService } from '@app/models/issue-service';
import type { MaterialAssetsDocument } from '@app/models/material-assets-document';
import type { WritingOffDocument } from '@app/models/writing-off';
import { moneySum } from '@app/services/amounts/amount';
import { PermissionsService } from '@app/services/permissions/permissions.service';

export enum ServicesTab {
  SERVICES = 'services',
  DOCUMENTS = 'documents',
}

/** Lines have only a number, but lists need an `id`. */
export type ListedService = IssueService & { id: number };
export type ListedWritingOff = WritingOffDocument & { id: number };

const listedService = (line: IssueService): ListedService => ({ ...line, id: line.sequential_id });
const listedWritingOff = (document: WritingOffDocument): ListedWritingOff => ({
  ...document,
  id: document.sequentialId,
});

/** The lines and write-offs of one ticket. */
@Injectable()
export class ServicesViewModel {
  private readonly issuesRepository = inject(IssuesRepository);
  private readonly networkService = inject(NetworkService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly seenRecords = inject(SeenRecords);
  private readonly servicesRepository = inject(ServicesRepository);
  private readonly writingOffsRepository = inject(WritingOffsRepository);

  readonly issueSequentialId = injectRouteNumber();
  readonly issue = signal<Issue | undefined>(undefined);

  readonly services = new PagedList<ListedService>(() => this.loadServices());
  readonly documents = new PagedList<ListedWritingOff>(() => this.loadDocuments());
  readonly total = computed(() => moneySum(this.services.items().map(({ total }) => total)));
  readonly totalNds = computed(() => moneySum(this.services.items().map(({ total_nds }) => total_nds)));

  readonly selectedTab = signal<ServicesTab>(ServicesTab.SERVICES);
  readonly servicesTabSelected = computed(() => this.selectedTab() === ServicesTab.SERVICES);
  readonly shownList = computed((): PagedRows<ListedService | ListedWritingOff> =>
    this.servicesTabSelected() ? this.services : this.documents,
  );
  readonly isSingleTabAvailable = computed(() => this.issue()?.can_show_documents_list !== true);
  /** The visible tab is loading again. */
  readonly isLoading = signal(false);

  private readonly canCreateServices = computed(() => this.may('create_services'));
  readonly canSeeServiceCost = computed(() => this.may('show_service_cost'));
  private readonly canAddDocuments = signal(false);
  readonly fabButtonVisible = computed(() =>
    this.servicesTabSelected() ? this.canCreateServices() : this.canAddDocuments(),
  );

  constructor() {
    inject(RecordChanges)
      .of('document')
      .pipe(takeUntilDestroyed())
      .subscribe(({ record }) => record && this.updateDocument(record));
    const eventsBus = inject(EventsBus);
    const changes = [
      eventsBus.subscribe('changed:issue_service', (line) => this.showService(line)),
      eventsBus.subscribe('removed:issue_service', (line) => this.services.remove(line)),
      eventsBus.subscribe('created:writing_offs', (issue) => {
        if (issue === this.issueSequentialId) void this.documents.reload();
      }),
    ];
    inject(DestroyRef).onDestroy(() => changes.forEach((change) => change.unsubscribe()));
    reloadWhenUnanswered(() => this.fetchFirstPage());
  }

  /** Returns whether it was loaded. */
  async fetchFirstPage(): Promise<boolean> {
    await this.loadIssue();
    const lists = this.isSingleTabAvailable() ? [this.services] : [this.services, this.documents];
    return (await Promise.all(lists.map((list) => list.reload()))).every(Boolean);
  }

  /** Usually the ticket's card has shown the ticket. */
  async loadIssue(): Promise<Issue | undefined> {
    const known = this.issue() ?? this.seenRecords.get('issue', this.issueSequentialId);
    if (isWholeTicket(known)) this.issue.set(known);
    // The stored ticket may come from a list, which doesn't tell whether there are write-offs.
    else this.issue.set((await this.issuesRepository.getIssue(this.issueSequentialId)) ?? known);
    return this.issue();
  }

  selectTab(tab: ServicesTab): void {
    this.selectedTab.set(tab);
    const list = this.shownList();
    // Before the ticket was loaded it was unknown whether the tab exists.
    const isUnasked = !list.state().page && !list.hasFailed();
    // The network may have returned while the tab was hidden.
    const mayBeNewer = (list.hasFailed() || list.showsStoredCopy()) && this.networkService.hasConnection();
    if (!list.isLoading() && (isUnasked || mayBeNewer)) void list.reload();
  }

  /** Loads the visible tab again. Offline it stays as it is. */
  readonly reload = async (): Promise<void> => {
    if (!this.networkService.hasConnection(true)) return;
    this.isLoading.set(true);
    try {
      await this.shownList().reload();
    } finally {
      this.isLoading.set(false);
    }
  };

  /** A new line comes last, a changed one stays in its place. */
  private showService(line: IssueService): void {
    if (line.issue_sequential_id !== this.issueSequentialId) return;
    const listed = listedService(line);
    if (!this.services.update(listed)) this.services.addLast(listed);
  }

  /** The card of a document has this count under another name. */
  private updateDocument(document: MaterialAssetsDocument): void {
    const { sequentialId, state, fromWarehouse, documentItemsCount } = document;
    const row = this.documents.items().find(({ id }) => id === sequentialId);
    if (row) {
      this.documents.update({
        ...row,
        state,
        fromWarehouse: fromWarehouse ?? row.fromWarehouse,
        itemsCount: documentItemsCount ?? row.itemsCount,
      });
    }
  }

  private async loadServices() {
    await this.loadIssue();
    const count = this.issue()?.services_count;
    const reading = await this.servicesRepository.getIssueServices(this.issueSequentialId, count);
    return knownRows(
      reshaped(reading, (lines) => lines.map(listedService)),
      () => Promise.resolve(count),
    );
  }

  private async loadDocuments() {
    const isOnline = this.networkService.hasConnection();
    const answer = isOnline
      ? await this.writingOffsRepository.getWritingOffs(this.issueSequentialId)
      : undefined;
    this.canAddDocuments.set(answer?.policies?.canAddDocuments === true);
    return answer && (answer.collection ?? []).map(listedWritingOff);
  }

  private may(action: string): boolean {
    const issue = this.issue();
    return !!issue && this.permissionsService.hasPermission(action, issue);
  }
}
