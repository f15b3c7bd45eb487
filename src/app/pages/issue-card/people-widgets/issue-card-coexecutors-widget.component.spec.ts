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
import { KitServicesFake } from '@kit/testing/kit-services.fake';
import { provideTranslateService } from '@ngx-translate/core';
import { BehaviorSubject } from 'rxjs';
import { IssueCardViewModel } from '../issue-card.view-model';
import { IssueCardCoexecutorsWidgetComponent } from './issue-card-coexecutors-widget.component';

const ME = { id: 7, name: 'Ann' };
const ben = { id: 31, user: { id: 8, name: 'Ben' } };

describe('co-executors on the card', () => {
  let answer: Partial<CoexecutorsAnswer> | undefined;
  let sent: unknown[];
  let alerts: unknown[];

  async function open(fields: Partial<Issue>) {
    const issue$ = new BehaviorSubject(issueFake(3, fields));
    const answered = (...request: unknown[]) => Promise.resolve((sent.push(request), answer));
    TestBed.configureTestingModule({
      providers: [
        new KitServicesFake().provide(),
        provideTranslateService(),
        {
          provide: IssueCardViewModel,
          useValue: {
            issue$,
            issueSequentialId: 3,
            get issue() {
              return issue$.value;
            },
            setIssue: (issue: Issue) => issue$.next(issue),
          },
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
    const tapJoin = async () => {
      host.querySelector<HTMLElement>('.primary')!.click();
      await fixture.whenStable();
    };
    return { tapJoin, ids: () => issue$.value.coexecutors.map(({ id }) => id) };
  }

  beforeEach(() => ([answer, sent, alerts] = [undefined, [], []]));

  it.each<[string, Partial<Issue>, unknown[]]>([
    ['join', { assignee_id: 8 }, [[3, { coexecutor: { user_id: 7, group_id: null } }]]],
    ['leave', { coexecutors: [ben, { id: 32, user: ME }] }, [[3, 32]]],
    ['do neither as the assignee', { assignee_id: 7 }, []],
  ])('lets the agent %s', async (_, fields, requests) => {
    await (await open(fields)).tapJoin();
    expect(sent).toEqual(requests);
  });

  it.each<[string, Partial<CoexecutorsAnswer> | undefined, number[], unknown[]]>([
    ['the new list', { coexecutors: [] }, [], []],
    ['a refusal with the list', { coexecutors: [ben], errors: 'Full' }, [31], ['Full']],
    ['a refusal alone', { errors: 'Closed' }, [31], ['Closed']],
    ['nothing', undefined, [31], []],
  ])('takes %s for an answer', async (_, given, ids, shown) => {
    answer = given;
    const widget = await open({ coexecutors: [ben] });
    await widget.tapJoin();
    expect(widget.ids()).toEqual(ids);
    expect(alerts).toEqual(shown);
  });
});
