import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { PagedList } from '@app/core/lists/paged-list';
import { NetworkService } from '@app/core/network/network.service';
import { afterPaint } from '@app/core/ui/after-paint';
import { NavService } from '@app/core/ui/nav.service';
import { type PagedCollection } from '@app/models/paged';
import { LibHeaderWithSearchComponent } from '@kit/headers/lib-header-with-search.component';
import { KitServicesFake } from '@kit/testing/kit-services.fake';
import { provideTranslateService } from '@ngx-translate/core';
import { of, Subject } from 'rxjs';
import { ListFrameComponent } from './list-frame.component';
import { ListRowDirective } from './list-row.directive';

let answer: (page?: PagedCollection<{ id: number }>) => void;
let isOnline = true;

@Component({
  imports: [ListFrameComponent, ListRowDirective],
  template: `
    <app-list-frame title="title" emptyText="empty" [list]="list" [search]="find">
      <ng-template [listRow]="list" let-record>{{ record.id }}</ng-template>
    </app-list-frame>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class RecordsPage {
  private searched = '';
  readonly list = new PagedList<{ id: number }>(() => new Promise((resolve) => (answer = resolve)), {
    by: () => this.searched,
  });
  readonly find = (text: string) => {
    if (!isOnline) return undefined;
    this.searched = text;
    return this.list.reload();
  };
}

const onReconnect$ = new Subject<boolean>();

beforeEach(() => {
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      new KitServicesFake().provide(),
      { provide: NavService, useValue: {} },
      { provide: NetworkService, useValue: { isConnected$: of(true), onReconnect$ } },
    ],
  });
});

it('drops the rows of a former search when the next one fails, but not when it was refused offline', async () => {
  const fixture = TestBed.createComponent(RecordsPage);
  const { list } = fixture.componentInstance;
  const host = fixture.nativeElement as HTMLElement;
  const load = async (page?: PagedCollection<{ id: number }>) => {
    answer(page);
    await fixture.whenStable();
    return [list.items().length, !!host.querySelector('ion-progress-bar')];
  };
  await fixture.whenStable();
  const header = fixture.debugElement.query(By.directive(LibHeaderWithSearchComponent));
  const field = header.componentInstance as LibHeaderWithSearchComponent;
  const notice = () => host.querySelector('app-stored-copy-notice span')?.textContent;

  void list.reload();
  expect(await load({ collection: [{ id: 1 }], totalCount: 1, totalPages: 1 })).toEqual([1, false]);

  void list.reload();
  isOnline = false;
  field.searchString = 'pump';
  header.triggerEventHandler('search', 'pump');
  expect(await load(undefined)).toEqual([1, false]);
  expect(notice()).toBe('components.list-frame.search-waits');

  // The field still shows it, and the agent needn't type it again.
  isOnline = true;
  onReconnect$.next(true);
  expect(await load(undefined)).toEqual([0, false]);
  expect(notice()).toBeUndefined();
});

it('ends a search with the latest answer, and leaves the agent where they are when an older one comes', async () => {
  const scrollToTop = vi.spyOn(ListFrameComponent.prototype, 'scrollToTop').mockResolvedValue();
  const fixture = TestBed.createComponent(RecordsPage);
  const { list } = fixture.componentInstance;
  await fixture.whenStable();
  const header = fixture.debugElement.query(By.directive(LibHeaderWithSearchComponent));
  const begin = (work: () => unknown) => {
    work();
    const answerIt = answer;
    return async () => {
      answerIt({ collection: [{ id: 1 }], totalCount: 1, totalPages: 1 });
      await new Promise<void>(afterPaint);
      return [
        !!(fixture.nativeElement as HTMLElement).querySelector('ion-progress-bar'),
        scrollToTop.mock.calls.length,
      ];
    };
  };
  const search = (text: string) => begin(() => header.triggerEventHandler('search', text));

  const [older, newer] = [search('pump'), search('pipe')];
  expect([await newer(), await older()]).toEqual([
    [false, 1],
    [false, 1],
  ]);
  const [overtaken, pulled] = [search('pump'), begin(() => void list.reload())];
  expect([await overtaken(), await pulled()]).toEqual([
    [true, 2],
    [false, 2],
  ]);
  scrollToTop.mockRestore();
});

it('draws on when the server’s rows replace the phone’s copy while the next of these is being drawn', async () => {
  let tellOnce: (() => void) | undefined;
  class Observer {
    readonly disconnect = () => {};
    constructor(private readonly tell: (entries: { isIntersecting: boolean }[]) => void) {}
    observe(): void {
      tellOnce = () => this.tell([{ isIntersecting: true }]);
    }
  }
  vi.stubGlobal('IntersectionObserver', Observer);
  const fixture = TestBed.createComponent(RecordsPage);
  const { list } = fixture.componentInstance;
  const load = async (first: number) => {
    const collection = Array.from({ length: 20 }, (_, index) => ({ id: first + index }));
    answer({ collection, totalCount: 20, totalPages: 1 });
    await fixture.whenStable();
  };
  const comeNearEnd = () => {
    tellOnce?.();
    tellOnce = undefined;
    return new Promise<void>(afterPaint);
  };

  void list.reload();
  await load(1);
  void fixture.componentInstance.find('pump');
  await comeNearEnd();
  await load(101);
  await comeNearEnd();
  await fixture.whenStable();
  expect((fixture.nativeElement as HTMLElement).querySelectorAll('[role=listitem]').length).toBeGreaterThan(
    2,
  );
  vi.unstubAllGlobals();
});
