import { TestBed } from '@angular/core/testing';
import { NetworkService } from '@app/core/network/network.service';
import { CurrentUserProvider } from '@app/core/session/current-user.provider';
import { AlertService } from '@app/core/ui/alert.service';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { ModalPages } from '@app/core/ui/modal-pages';
import { IssuesRepository } from '@app/data/repositories/issues.repository';
import type { CoexecutorsAnswer, Issue } from '@app/models/issue';
import { issueFake } from '@app/models/issue.fake';
import { CacheImagePreviewService } from '@app/services/offline-cache/cache-image-preview.service';
import { PermissionsService } from '@app/services/permissions/permissions.service';
import type { Outcome } from '@kit/http/outcome';
import { KitServicesFake } from '@kit/testing/kit-services.fake';
import { provideTranslateService } from '@ngx-translate/core';
import { of } from 'rxjs';
import { IssueCardViewModel } from '../issue-card.view-model';
import { IssueCardCoexecutorsWidgetComponent } from './issue-card-coexecutors-widget.component';

const ME = { id: 7, name: 'Ann' };
const ben = { id: 31, user: { id: 8, name: 'Ben' } };

describe('co-executors on the card', () => {
  let answer: Outcome<CoexecutorsAnswer>;
  let sent: unknown[];
  let alerts: unknown[];

  async function tapJoin(fields: Partial<Issue>) {
    const answered = (...request: unknown[]) => Promise.resolve((sent.push(request), answer));
    TestBed.configureTestingModule({
      providers: [
        new KitServicesFake().provide(),
        provideTranslateService(),
        {
          provide: IssueCardViewModel,
          useValue: { issue$: of(issueFake(3, fields)), issueSequentialId: 3 },
        },
        { provide: IssuesRepository, useValue: { createCoexecutor: answered, destroyCoexecutor: answered } },
        { provide: AlertService, useValue: { showDefaultError: (text: unknown) => alerts.push(text) } },
        { provide: CacheImagePreviewService, useValue: {} },
        { provide: CurrentUserProvider, useValue: { user: ME } },
        { provide: LoaderProvider, useValue: { during: (work: () => unknown) => work() } },
        { provide: ModalPages, useValue: {} },
        { provide: NetworkService, useValue: { hasConnection: () => true } },
        { provide: PermissionsService, useValue: { hasPermission: () => true } },
      ],
    });
    const fixture = TestBed.createComponent(IssueCardCoexecutorsWidgetComponent);
    await fixture.whenStable();
    const host = fixture.nativeElement as HTMLElement;
    host.querySelector<HTMLElement>('.primary')!.click();
    await fixture.whenStable();
  }

  beforeEach(() => ([answer, sent, alerts] = [{ kind: 'done', answer: {} }, [], []]));

  it.each<[string, Partial<Issue>, unknown[]]>([
    ['join', { assignee_id: 8 }, [[3, { coexecutor: { user_id: 7, group_id: null } }]]],
    ['leave', { coexecutors: [ben, { id: 32, user: ME }] }, [[3, 32]]],
    ['do neither as the assignee', { assignee_id: 7 }, []],
  ])('lets the agent %s', async (_, fields, requests) => {
    await tapJoin(fields);
    expect(sent).toEqual(requests);
  });

  it('tells why the server refuses', async () => {
    answer = { kind: 'refused', reasons: 'Full', answer: null };
    await tapJoin({ coexecutors: [ben] });
    expect(alerts).toEqual(['Full']);
  });
});
