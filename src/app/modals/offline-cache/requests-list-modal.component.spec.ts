import { TestBed } from '@angular/core/testing';
import { ActionsPopoverController } from '@app/components/actions-popover/actions-popover.controller';
import { CurrentUserProvider } from '@app/core/session/current-user.provider';
import { CacheState } from '@app/services/offline-cache/issue-cache-entry';
import { IssuesCacheService } from '@app/services/offline-cache/issues-cache.service';
import { OfflineCacheSheets } from '@app/services/offline-cache/offline-cache-sheets';
import { ModalController } from '@ionic/angular/modal-controller';
import { NavController } from '@ionic/angular/nav-controller';
import { provideTranslateService } from '@ngx-translate/core';
import { RequestsListModalComponent } from './requests-list-modal.component';

describe('RequestsListModalComponent', () => {
  it('lists what is not saved yet, and closes unless the agent comes back from the details', async () => {
    const dismiss = vi.fn();
    const openDetails = vi.fn().mockResolvedValueOnce(true).mockResolvedValueOnce(false);
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService(),
        { provide: ActionsPopoverController, useValue: {} },
        { provide: NavController, useValue: {} },
        { provide: CurrentUserProvider, useValue: {} },
        { provide: ModalController, useValue: { dismiss } },
        { provide: OfflineCacheSheets, useValue: { openDetails } },
      ],
    });
    const cache = TestBed.inject(IssuesCacheService);
    [9, 12, 13].forEach((number) => cache.addToFullCache(number));
    cache.updateIssue(9, { state: CacheState.ERROR });
    cache.updateIssue(13, { state: CacheState.CACHED });
    const fixture = TestBed.createComponent(RequestsListModalComponent);
    const element = fixture.nativeElement as HTMLElement;
    const tap = async (selector: string) => {
      element.querySelector<HTMLElement>(selector)!.click();
      await fixture.whenStable();
    };
    await fixture.whenStable();
    expect(Array.from(element.querySelectorAll('a'), (link) => link.textContent)).toEqual(['#12', '#9']);
    expect(element.textContent).not.toContain('cancel-saving');

    await tap('lib-icon-button:last-child');
    expect(openDetails).toHaveBeenCalledWith(9, true);
    expect(dismiss).not.toHaveBeenCalled();
    await tap('lib-icon-button:last-child');
    expect(dismiss).toHaveBeenCalledTimes(1);

    cache.removeFromCache(12);
    await fixture.whenStable();
    await tap('lib-sheet-modal-header-button[left]');
    expect(Object.keys(cache.cache)).toEqual(['13']);
  });
});
