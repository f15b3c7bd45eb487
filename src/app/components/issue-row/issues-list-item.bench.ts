import { ChangeDetectionStrategy, Component, type Type } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { ListFrameComponent } from '@app/components/list-frame/list-frame.component';
import { ListRowDirective } from '@app/components/list-frame/list-row.directive';
import { PagedList } from '@app/core/lists/paged-list';
import { CurrentUserProvider } from '@app/core/session/current-user.provider';
import { VisibleIssueAttributesValueObject } from '@app/core/shared/visible-issue-attributes.value-object';
import { afterPaint } from '@app/core/ui/after-paint';
import { ServerAndCopiesFake } from '@app/data/repositories/server-and-copies.fake';
import { KIT_BINDINGS } from '@app/kit-bindings';
import { issueFake } from '@app/models/issue.fake';
import type { Issue } from '@app/models/issue';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { of } from 'rxjs';
import { sideBySide } from '../../../../tools/bench/side-by-side';
import { IssuesListItemComponent } from './issues-list-item.component';

const TICKETS = Array.from({ length: 300 }, (_, index) => issueFake(index + 1, { address: 'Harbour St' }));
const ANSWER = { collection: TICKETS, totalCount: 300, totalPages: 1 };

@Component({
  imports: [IssuesListItemComponent, ListFrameComponent, ListRowDirective],
  template: `
    <app-list-frame title="title" emptyText="empty" rowTestId="issue" [list]="list">
      <ng-template let-issue [listRow]="list">
        <app-issues-list-item
          activitySource="mobile_table"
          [issue]="issue"
          [visibleIssueAttributes]="visible"
        />
      </ng-template>
    </app-list-frame>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class TicketList {
  readonly list = new PagedList<Issue>(() => Promise.resolve(ANSWER));
  protected readonly visible = TestBed.inject(VisibleIssueAttributesValueObject).values;
}

@Component({
  template: `
    @for (issue of list.items(); track issue.id) {
      <h2 data-testid="issue">{{ issue.title }}</h2>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class BareList {
  readonly list = new PagedList<Issue>(() => Promise.resolve(ANSWER));
}

type List = ComponentFixture<TicketList | BareList>;

describe('a list of tickets', () => {
  let ours: List;
  let bare: List;

  beforeEach(async () => {
    const phone = new ServerAndCopiesFake();
    phone.providers.push(KIT_BINDINGS, provideIonicAngular(), provideTranslateService(), {
      provide: CurrentUserProvider,
      useValue: { user: { id: 7, role_ids: [] }, user$: of(undefined) },
    });
    await phone.start();
    TestBed.inject(TranslateService).setTranslation('en', { moment: { calendar: {} } });
    TestBed.inject(TranslateService).use('en');
    [ours, bare] = [await open(TicketList), await open(BareList)];
  });

  /** Ends when nothing more is drawn. */
  async function open(list: Type<TicketList | BareList>): Promise<List> {
    const fixture = TestBed.createComponent(list);
    const rows = (fixture.nativeElement as HTMLElement).getElementsByTagName('h2');
    await fixture.componentInstance.list.reload();
    let drawn: number;
    do {
      drawn = rows.length;
      await new Promise<void>((resolve) => afterPaint(resolve));
    } while (rows.length > drawn);
    return fixture;
  }

  function changeOne(fixture: List): void {
    const { list } = fixture.componentInstance;
    list.update({ ...list.items()[10], title: crypto.randomUUID() });
    fixture.detectChanges();
  }

  sideBySide(
    'open a list of 300 tickets',
    {
      ours: async () => (await open(TicketList)).destroy(),
      bare: async () => (await open(BareList)).destroy(),
    },
    10,
  );
  sideBySide('change one of 300 tickets in a list', {
    ours: () => changeOne(ours),
    bare: () => changeOne(bare),
  });
});
