import { computed, DestroyRef, inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { reloadWhenUnanswered } from '@app/core/lists/reload-when-unanswered';
import { knownRows } from '@app/core/lists/known-rows';
import type { PagedList } from '@app/core/lists/paged-list';
import type { Reading } from '@app/core/records/reading';
import { RecordChanges } from '@app/core/records/record-changes';
import { EventsBus } from '@app/core/ui/events-bus';
import { injectRouteNumber } from '@app/core/ui/route-number';
import { DocumentsRepository } from '@app/data/repositories/documents.repository';
import type { DocumentState } from '@app/models/material-assets-document';
import type { PagedRecords } from '@app/models/paged';

interface ContentsPage<T = unknown> extends PagedRecords<T> {
  documentState?: DocumentState;
  policies?: { create_and_update_document?: boolean };
}

/** The document whose items or equipment a page lists. It tells whether the agent may change them. */
@Injectable()
export class DocumentContents {
  private readonly destroyRef = inject(DestroyRef);
  private readonly eventsBus = inject(EventsBus);
  private readonly repository = inject(DocumentsRepository);

  readonly reference = {
    documentSequentialId: injectRouteNumber('documentSequentialId'),
    issueSequentialId: injectRouteNumber() || undefined,
  };
  readonly state = signal<DocumentState | undefined>(undefined);
  private readonly mayEdit = signal(false);
  readonly canEdit = computed(() => this.state() === 'drafted' && this.mayEdit());
  private request = 0;

  constructor() {
    inject(RecordChanges)
      .of('document')
      .pipe(takeUntilDestroyed())
      .subscribe(({ record }) => {
        if (record?.sequentialId === this.reference.documentSequentialId) this.state.set(record.state);
      });
  }

  /** Loads a page of the list. The document itself counts the rows in its field `count`. */
  async page<T>(
    loading: Promise<Reading<ContentsPage<T>>>,
    count: 'documentItemsCount' | 'equipmentsCount',
  ): Promise<Reading<ContentsPage<T>> | undefined> {
    const request = ++this.request;
    const reading = await loading;
    // The phone's copy doesn't tell what the agent may do. While the server may still answer, its earlier word holds.
    if (!reading.later || !this.state()) this.takeNotes(reading.value, request);
    void reading.later?.then((value) => this.takeNotes(value, request));
    return knownRows(reading, async () => (await this.repository.getDocument(this.reference))?.[count]);
  }

  /** Reloads the list after a change whose result only the server knows. Call it in a constructor, since it injects. */
  follow<T extends { id: number }>(list: PagedList<T>): void {
    reloadWhenUnanswered(() => list.refresh({ isThorough: true }));
    const outdated = this.eventsBus.subscribe('outdated:document_contents', (documentNumber) => {
      if (documentNumber === this.reference.documentSequentialId) void list.refresh();
    });
    this.destroyRef.onDestroy(() => outdated.unsubscribe());
  }

  private takeNotes(page: ContentsPage | undefined, request: number): void {
    if (!page || request !== this.request) return;
    this.state.set(page.documentState);
    this.mayEdit.set(!!page.policies?.create_and_update_document);
  }
}
