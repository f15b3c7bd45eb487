import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { CurrentUserProvider } from '@app/core/session/current-user.provider';
import type { Issue } from '@app/models/issue';
import { issueFake } from '@app/models/issue.fake';
import { CacheState } from '@app/services/offline-cache/issue-cache-entry';
import { IssuesCacheService } from '@app/services/offline-cache/issues-cache.service';
import { OfflineCacheSheets } from '@app/services/offline-cache/offline-cache-sheets';
import { DevicePreferences } from '@device/preferences/device-preferences';
import { DevicePreferencesFake } from '@device/preferences/device-preferences.fake';
import { provideTranslateService } from '@ngx-translate/core';
import { sideBySide } from '../../../../tools/bench/side-by-side';
import { OfflineStateIndicatorComponent } from './offline-state-indicator.component';

const ISSUES: Issue[] = Array.from({ length: 300 }, (_, index) => issueFake(index + 1));
const CHANGED = 150;
const CHANGES = 100;

@Component({
  imports: [OfflineStateIndicatorComponent],
  template: `
    @for (issue of ISSUES; track issue.id) {
      <app-offline-state-indicator [issueSequentialId]="issue.sequential_id" [issue]="issue" />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class TicketList {
  protected readonly ISSUES = ISSUES;
}

@Component({
  template: `
    @for (state of STATES; track $index) {
      <span [class]="state()"></span>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class BareList {
  readonly STATES = ISSUES.map(() => signal(CacheState.CACHED));
}

let changeOurs: ((state: CacheState) => void) | undefined;
let changeBare: ((state: CacheState) => void) | undefined;

function openList(): (state: CacheState) => void {
  TestBed.configureTestingModule({
    providers: [
      { provide: DevicePreferences, useClass: DevicePreferencesFake },
      { provide: CurrentUserProvider, useValue: {} },
      { provide: OfflineCacheSheets, useValue: {} },
      provideTranslateService(),
    ],
  });
  const cache = TestBed.inject(IssuesCacheService);
  ISSUES.forEach(({ sequential_id }) => cache.addToFullCache(sequential_id));
  const fixture = TestBed.createComponent(TicketList);
  fixture.detectChanges();
  return (state) => {
    cache.updateIssue(CHANGED, { state });
    fixture.detectChanges();
  };
}

function openBareList(): (state: CacheState) => void {
  const fixture = TestBed.createComponent(BareList);
  fixture.detectChanges();
  return (state) => {
    fixture.componentInstance.STATES[CHANGED].set(state);
    fixture.detectChanges();
  };
}

function changeOften(change: (state: CacheState) => void): void {
  for (let count = 0; count < CHANGES; count++) change(count % 2 ? CacheState.CACHED : CacheState.ERROR);
}

sideBySide('100 changes of one ticket among 300 cards that follow the offline cache', {
  ours: () => changeOften((changeOurs ??= openList())),
  bare: () => changeOften((changeBare ??= openBareList())),
});
