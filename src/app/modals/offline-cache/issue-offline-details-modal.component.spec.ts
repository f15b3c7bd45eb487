import { TestBed } from '@angular/core/testing';
import { CurrentUserProvider } from '@app/core/session/current-user.provider';
import { IssuesRepository } from '@app/data/repositories/issues.repository';
import { issueFake } from '@app/models/issue.fake';
import { CacheState, PRELOAD_COLLECTIONS } from '@app/services/offline-cache/issue-cache-entry';
import { IssuesCacheService } from '@app/services/offline-cache/issues-cache.service';
import { PreloadsQueueService } from '@app/services/offline-cache/preloads-queue.service';
import { PermissionsService } from '@app/services/permissions/permissions.service';
import { VisibilityService } from '@app/services/permissions/visibility.service';
import { ModalController } from '@ionic/angular/modal-controller';
import { provideTranslateService } from '@ngx-translate/core';
import { IssueOfflineDetailsModalComponent } from './issue-offline-details-modal.component';

describe('IssueOfflineDetailsModalComponent', () => {
  it('offers to load a ticket that could not be loaded, and lists its parts once it is there', async () => {
    const getStoredIssue = vi.fn().mockResolvedValue(undefined);
    const reloadCollections = vi.fn();
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService(),
        { provide: CurrentUserProvider, useValue: {} },
        { provide: IssuesRepository, useValue: { getStoredIssue } },
        { provide: ModalController, useValue: {} },
        { provide: PermissionsService, useValue: { hasPermission: () => true } },
        { provide: PreloadsQueueService, useValue: { reloadCollections } },
        { provide: VisibilityService, useValue: { isVisible: () => true } },
      ],
    });
    const cache = TestBed.inject(IssuesCacheService);
    cache.addToFullCache(7);
    cache.updateIssue(7, { collections: { issue: { state: CacheState.ERROR } } });
    const fixture = TestBed.createComponent(IssueOfflineDetailsModalComponent);
    fixture.componentRef.setInput('issueSequentialId', 7);
    const element = fixture.nativeElement as HTMLElement;
    const rows = () =>
      Array.from(element.querySelectorAll<HTMLElement>('[data-testid]'), (row) => row.dataset['testid']);
    await expect.poll(rows).toEqual(['issue']);
    element.querySelector<HTMLElement>('lib-icon-button')!.click();
    expect(reloadCollections).toHaveBeenCalledWith(7, PRELOAD_COLLECTIONS);

    getStoredIssue.mockResolvedValue(issueFake(7, { has_check_list_items: false, parameters: [] }));
    cache.updateIssue(7, { collections: { issue: { state: CacheState.CACHED } } });
    await expect
      .poll(rows)
      .toEqual([
        ...['issue', 'historyEvents', 'services', 'timeEntries', 'nestedIssues', 'statuses', 'assignees'],
      ]);
  });
});
