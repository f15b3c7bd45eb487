import { ChangeDetectionStrategy, Component, signal, type Type } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { CurrentUserProvider } from '@app/core/session/current-user.provider';
import { VisibleIssueAttributesValueObject } from '@app/core/shared/visible-issue-attributes.value-object';
import { ServerAndCopiesFake } from '@app/data/repositories/server-and-copies.fake';
import { KIT_BINDINGS } from '@app/kit-bindings';
import { issueFake } from '@app/models/issue.fake';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { of } from 'rxjs';
import { sideBySide } from '../../../../tools/bench/side-by-side';
import { IssuesListItemComponent } from './issues-list-item.component';

const TICKETS = Array.from({ length: 300 }, (_, index) => issueFake(index + 1, { address: 'Harbour St' }));

@Component({
  imports: [IssuesListItemComponent],
  template: `
    @for (issue of tickets(); track issue.id) {
      <app-issues-list-item
        activitySource="mobile_table"
        [issue]="issue"
        [visibleIssueAttributes]="visible"
      />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class TicketList {
  readonly tickets = signal(TICKETS);
  protected readonly visible = TestBed.inject(VisibleIssueAttributesValueObject).values;
}

@Component({
  template: `
    @for (issue of tickets(); track issue.id) {
      <h2>{{ issue.title }}</h2>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class BareList {
  readonly tickets = signal(TICKETS);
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
    [ours, bare] = [open(TicketList), open(BareList)];
  });

  function open(list: Type<TicketList | BareList>): List {
    const fixture = TestBed.createComponent(list);
    fixture.detectChanges();
    return fixture;
  }

  function changeOne(fixture: List): void {
    const changed = { ...TICKETS[10], title: crypto.randomUUID() };
    fixture.componentInstance.tickets.set(TICKETS.with(10, changed));
    fixture.detectChanges();
  }

  sideBySide(
    'draw 300 tickets',
    { ours: () => open(TicketList).destroy(), bare: () => open(BareList).destroy() },
    10,
  );
  sideBySide('change one of 300 tickets in a list', {
    ours: () => changeOne(ours),
    bare: () => changeOne(bare),
  });
});
