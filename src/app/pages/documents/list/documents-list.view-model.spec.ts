import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap } from '@angular/router';
import { SeenRecords } from '@app/core/records/seen-records';
import {
  IssueDocumentsRepository,
  MaterialAssetsDocumentsRepository,
} from '@app/data/repositories/bound-documents.repositories';
import { DocumentsRepository } from '@app/data/repositories/documents.repository';
import { ServerAndCopiesFake } from '@app/data/repositories/server-and-copies.fake';
import { issueFake } from '@app/models/issue.fake';
import type { DocumentType, MaterialAssetsDocument } from '@app/models/material-assets-document';
import { DocumentsListViewModel } from './documents-list.view-model';

const document = (id: number, docType: DocumentType = 'posting'): MaterialAssetsDocument => ({
  ...{ id, sequentialId: id + 100, docType, state: 'drafted' },
  ...{ accountedAt: '2026-03-01T10:00:00+03:00', createdAt: `2026-03-0${id}T10:00:00+03:00` },
  author: { id: 1, name: 'Anna' },
});

const page = (...records: MaterialAssetsDocument[]) => ({
  ...{ records, totalCount: records.length, totalPages: 1 },
  policies: { create: true },
});

describe('the list of inventory documents', () => {
  let server: ServerAndCopiesFake;
  let vm: DocumentsListViewModel;

  const open = async (issue?: string): Promise<void> => {
    server = new ServerAndCopiesFake();
    const repository = issue ? IssueDocumentsRepository : MaterialAssetsDocumentsRepository;
    server.providers.push(
      DocumentsListViewModel,
      { provide: ActivatedRoute, useValue: { snapshot: { paramMap: convertToParamMap({ id: issue }) } } },
      { provide: DocumentsRepository, useExisting: repository },
    );
    await server.start();
    server.answer = page(document(2, 'moving'), document(1));
    vm = TestBed.inject(DocumentsListViewModel);
    await vm.list.reload();
  };
  const ids = () => vm.list.items().map(({ id }) => id);

  it('asks for the type and the words that the agent wants, and for neither in the end', async () => {
    await open();
    server.answer = page();
    await vm.setFilter('moving');
    await vm.search('north');
    await server.offline(async () => vm.search('south'));
    await vm.search(' ');
    await vm.setFilter(undefined);
    expect(server.requests.map(({ params }) => params)).toEqual([
      { page: 1 },
      { page: 1, doc_type: 'moving' },
      { page: 1, doc_type: 'moving', search_string: 'north' },
      { page: 1, doc_type: 'moving' },
      { page: 1 },
    ]);
  });

  it('offers filters as long as the list as a whole has something, and a new document only online', async () => {
    await open('1001');
    expect([vm.hasDocuments(), vm.canCreateDocuments()]).toEqual([true, true]);
    server.answer = page();
    await vm.setFilter('writing_off');
    expect([vm.list.isEmpty(), vm.hasDocuments()]).toEqual([true, true]);
    // Made by a form that the agent has left.
    const repository = TestBed.inject(DocumentsRepository);
    for (const [number, ticket] of [
      [3, 1001],
      [4, 1002],
    ]) {
      server.answer = document(number);
      await repository.createDocument({}, ticket);
    }
    expect(ids()).toEqual([3]);

    await server.offline(() => vm.setFilter('moving'));
    expect([ids(), vm.canCreateDocuments()]).toEqual([[2], false]);
    server.isFailing = true;
    await vm.setFilter(undefined);
    expect([ids(), vm.list.hasFailed()]).toEqual([[], true]);
  });

  it('says offline that there are none only when the ticket counts none', async () => {
    await open('1001');
    for (const [documents_count, isKnown] of [
      [undefined, false],
      [3, false],
      [0, true],
    ] as const) {
      TestBed.inject(SeenRecords).remember('issue', [issueFake(1001, { documents_count })]);
      await server.offline(() => vm.setFilter('writing_off'));
      expect([vm.list.isEmpty(), vm.list.hasFailed()]).toEqual([isKnown, !isKnown]);
    }
  });
});
