import { TestBed } from '@angular/core/testing';
import { CurrentUserProvider } from '@app/core/session/current-user.provider';
import { OverlayControllerFake } from '@app/core/ui/overlay-controller.fake';
import { ToastController } from '@ionic/angular/toast-controller';
import { TranslateService } from '@ngx-translate/core';
import { CacheState } from './issue-cache-entry';
import { IssuesCacheService } from './issues-cache.service';
import { OfflineCacheSheets } from './offline-cache-sheets';
import { OfflineQueueNotificationsService } from './offline-queue-notifications.service';

describe('OfflineQueueNotificationsService', () => {
  let toasts: OverlayControllerFake;
  let opened: unknown[];
  let cache: IssuesCacheService;
  let service: OfflineQueueNotificationsService;

  const settled = () => new Promise((resolve) => setTimeout(resolve));
  const end = (number: number, state: CacheState) => cache.updateIssue(number, { state });

  beforeEach(() => {
    [toasts, opened] = [new OverlayControllerFake(), []];
    const sheets = {
      openDetails: (number: number) => opened.push(number),
      openRequestsList: () => opened.push('list'),
    };
    const instant = (key: string, values = {}) => [key, ...Object.values(values)].join(' ');
    TestBed.configureTestingModule({
      providers: [
        { provide: ToastController, useValue: toasts },
        { provide: CurrentUserProvider, useValue: {} },
        { provide: OfflineCacheSheets, useValue: sheets },
        { provide: TranslateService, useValue: { instant } },
      ],
    });
    cache = TestBed.inject(IssuesCacheService);
    service = TestBed.inject(OfflineQueueNotificationsService);
  });

  it('tells once all are done that some failed, and leads to them', async () => {
    [7, 8, 9].forEach((number) => cache.addToFullCache(number));
    service.init();
    end(7, CacheState.CACHED);
    end(8, CacheState.ERROR);
    await settled();
    expect(toasts.created).toHaveLength(0);

    end(9, CacheState.CACHED);
    await settled();
    expect(toasts.created[0].message).toBe('providers.offline-issues.errors.issue-has-error 8');
    await toasts.created[0].tap('button.more');

    cache.reloadIssue(7);
    end(7, CacheState.ERROR);
    await settled();
    expect(toasts.created[1].message).toBe('providers.offline-issues.errors.multiple-errors');
    await toasts.created[1].tap('button.more');
    expect(opened).toEqual([8, 'list']);
  });

  it('is silent about old failures, while a sheet shows them, and after the sign-out', async () => {
    cache.addToFullCache(7);
    end(7, CacheState.ERROR);
    service.init();
    const failAgain = async () => {
      cache.reloadIssue(7);
      end(7, CacheState.ERROR);
      await settled();
    };
    service.setDetailsModalState(true);
    await failAgain();
    service.setDetailsModalState(false);
    service.logout();
    await failAgain();
    expect(toasts.created).toEqual([]);
  });
});
