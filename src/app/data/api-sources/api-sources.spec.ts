import { TestBed } from '@angular/core/testing';
import { RequestService } from '@app/core/http/request.service';
import { DeviceApp } from '@device/app-life-cycle/device-app';
import { HttpClientService } from '@kit/http/http-client.service';
import { AppVersionApiSource } from './app-version.api-source';
import { DirectoriesApiSource } from './directories.api-source';
import { DocumentsApiSource } from './documents.api-source';
import { HistoryEventsApiSource } from './history-events.api-source';
import { IssueStatusesApiSource } from './issue-statuses.api-source';
import { IssuesApiSource } from './issues.api-source';
import { PreloadIssueAssigneesApiSource } from './preload-issue-assignees.api-source';
import { PreloadIssuesApiSource } from './preload-issues.api-source';
import { QrScannerEquipmentsApiSource } from './qr-scanner-equipments.api-source';
import { ServicesApiSource } from './services.api-source';
import { StaticFilesApiSource } from './static-files.api-source';
import { TimeEntriesApiSource } from './time-entries.api-source';

describe('API sources', () => {
  const calls: unknown[][] = [];
  let answer: unknown;

  beforeEach(() => {
    calls.length = 0;
    answer = { success: false, data: null, status: 0 };
    const client = new Proxy(
      {},
      {
        get:
          (_, verb) =>
          (path: string, ...rest: unknown[]) => {
            calls.push([verb, path, ...rest]);
            return Promise.resolve(answer);
          },
      },
    );
    TestBed.configureTestingModule({
      providers: [
        { provide: HttpClientService, useValue: client },
        { provide: RequestService, useValue: client },
        { provide: DeviceApp, useValue: { versionNumber: () => Promise.resolve('3.1.0') } },
      ],
    });
  });

  it('leave refusals of offline actions to their caller, whatever the caller passes', async () => {
    const { signal } = new AbortController();
    const options = { signal, errorHandleCodes: 'all' as const };
    await TestBed.inject(IssuesApiSource).updateCustomParameters(5, { custom_parameters: {} }, options);
    await TestBed.inject(IssueStatusesApiSource).updateStatus(5, { status_id: 1 }, options);
    await TestBed.inject(HistoryEventsApiSource).createCommentHistoryEvent(5, { content: 'a' }, options);
    await TestBed.inject(TimeEntriesApiSource).createIssueTimeEntry(5, {}, options);
    expect(calls.map((call) => call.at(-1))).toMatchObject(
      Array(4).fill({ signal, errorHandleCodes: [500] }),
    );
    expect(calls[1].slice(0, 3)).toEqual(['post', 'issues/5/statuses', { status: { status_id: 1 } }]);
  });

  it('put what the path needs into the path and leave out what is not asked', async () => {
    await TestBed.inject(ServicesApiSource).getGroupedServices({ issue_id: 7, page: 2 });
    await TestBed.inject(QrScannerEquipmentsApiSource).getEquipmentByQrToken('a/b?c');
    await TestBed.inject(DocumentsApiSource).getDocuments({ page: 1 }, 7);
    await TestBed.inject(DocumentsApiSource).getWarehousesCollection(1, '');
    expect(calls).toEqual([
      ['get', 'collections/issues/7/nomenclature/grouped_services', { page: 2 }],
      ['get', 'qr_scanner/qr_tags/equipments/a%2Fb%3Fc'],
      ['get', 'issues/7/material_assets/documents', { page: 1 }],
      ['get', 'collections/issues/material_assets/new_document/warehouses', { page: 1 }],
    ]);
  });

  it('preload without repeating or reporting anything', async () => {
    await TestBed.inject(PreloadIssuesApiSource).getNestedIssues(5, { page: 2, request_purpose: 'other' });
    const issue = { coexecutors: [{ id: 1, user: { id: 30 } }] };
    await TestBed.inject(PreloadIssueAssigneesApiSource).getIssueAssignees(issue);
    const options = { withRetry: false, errorHandleCodes: 'none', timeout: 30_000 };
    expect(calls[0]).toEqual([
      'get',
      'issues/5/nested_issues',
      { page: 2, request_purpose: 'offline_preload' },
      options,
    ]);
    expect(calls[1][2]).toMatchObject({
      page: 1,
      excluded_employee_ids: [30],
      request_purpose: 'offline_preload',
    });
  });

  it('answer directories as pages of a tree, and a failure as nothing', async () => {
    const source = TestBed.inject(DirectoriesApiSource);
    expect(await source.getCollection('cities')).toBeUndefined();

    const collection = [{ value: 15, is_parent: true, title: 'North', type: 'group' }];
    answer = { success: true, status: 200, data: { collection, page: 2, is_last_page: false } };
    expect(await source.getCollection('cities', { page: 2 })).toEqual({
      collection: [{ value: '15', is_parent: 't', title: 'North', type: 'group' }],
      page: 2,
      is_last_page: false,
    });
  });

  it('download files without the headers of the API, and tell for which version an update was asked', async () => {
    await TestBed.inject(StaticFilesApiSource).downloadFile('https://files.test/a');
    expect(calls[0].at(-1)).toEqual({ useRawInstance: true, responseType: 'blob' });

    const source = TestBed.inject(AppVersionApiSource);
    answer = { need_to_update: true, update_type: 'soft' };
    expect(await source.getUpdateInfo()).toMatchObject({ update_type: 'soft', actual_for_version: '3.1.0' });
    answer = null;
    expect(await source.getUpdateInfo()).toBeUndefined();
  });
});
