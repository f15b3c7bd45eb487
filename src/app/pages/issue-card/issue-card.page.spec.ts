import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap } from '@angular/router';
import { EventsBus } from '@app/core/ui/events-bus';
import { NavService } from '@app/core/ui/nav.service';
import { HistoryEventsRepository } from '@app/data/repositories/history-events.repository';
import { IssuesCacheService } from '@app/services/offline-cache/issues-cache.service';
import { MenuController } from '@ionic/angular/menu-controller';
import { NavController } from '@ionic/angular/nav-controller';
import { of, Subject, type Subscription } from 'rxjs';
import { IssueCardPage } from './issue-card.page';
import { IssueCardViewModel } from './issue-card.view-model';

it('listens for changes no longer when it was closed before its ticket came', async () => {
  const changes = new Subject<unknown>();
  let answer!: () => void;
  const ticket = new Promise<void>((resolve) => (answer = resolve));
  const subscribe = (_: string, handler: () => void): Subscription => changes.subscribe(handler);
  TestBed.configureTestingModule({
    providers: [
      { provide: ActivatedRoute, useValue: { snapshot: { paramMap: convertToParamMap({ id: '3' }) } } },
      { provide: EventsBus, useValue: { subscribe } },
      { provide: HistoryEventsRepository, useValue: {} },
      { provide: IssuesCacheService, useValue: { isFullCached$: () => of(false) } },
      { provide: MenuController, useValue: {} },
      { provide: NavController, useValue: {} },
      { provide: NavService, useValue: {} },
    ],
  });
  const vm = { issue$: of(null), init: () => ticket };
  TestBed.overrideComponent(IssueCardPage, {
    set: { imports: [], template: '', providers: [{ provide: IssueCardViewModel, useValue: vm }] },
  });
  TestBed.createComponent(IssueCardPage).destroy();
  answer();
  await ticket;
  await Promise.resolve();
  expect(changes.observed).toBe(false);
});
