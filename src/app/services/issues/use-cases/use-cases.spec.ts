import { TestBed } from '@angular/core/testing';
import { CurrentUserProvider } from '@app/core/session/current-user.provider';
import { IssuesDbSource } from '@app/data/db-sources/issues.db-source';
import { ServerAndCopiesFake } from '@app/data/repositories/server-and-copies.fake';
import { issueFake } from '@app/models/issue.fake';
import { PermissionsService } from '@app/services/permissions/permissions.service';
import type { CustomParameter } from '@kit/custom-parameters/custom-parameter';
import { CollectionsHelpers } from './collections-helpers';
import { SelfObserverToggleUseCase } from './self-observer-toggle.use-case';

describe('use cases of tickets', () => {
  let server: ServerAndCopiesFake;
  let maySee: boolean;

  beforeEach(async () => {
    server = new ServerAndCopiesFake();
    maySee = true;
    server.providers.push(
      SelfObserverToggleUseCase,
      { provide: CurrentUserProvider, useValue: { user: { id: 7 } } },
      { provide: PermissionsService, useValue: { maySee: () => maySee } },
    );
    await server.start();
  });

  it('follow a ticket or no longer follow it, as the ticket says', async () => {
    const useCase = TestBed.inject(SelfObserverToggleUseCase);
    server.answer = issueFake(3, { observers_ids: [7] });
    expect(await useCase.execute(issueFake(3, { observers: [{ id: 8 }] }))).toMatchObject({
      kind: 'done',
    });
    await useCase.execute(issueFake(3, { observers: [{ id: 7 }] }));
    await useCase.execute(issueFake(3, { observers_ids: [7] }));
    expect(server.requests.map(({ verb }) => verb)).toEqual(['post', 'delete', 'delete']);
    server.isFailing = true;
    expect(await useCase.execute(issueFake(3))).toEqual({ kind: 'failed', status: 500 });
  });

  it('put a changed ticket back into its list, with the parameters that only the list knows', async () => {
    const parameter = (code: string, value: string) => ({ code, value }) as CustomParameter;
    const list = [
      issueFake(1),
      issueFake(2, { parameters: [parameter('a', 'listed'), parameter('b', 'listed')] }),
    ];
    const changed = issueFake(2, {
      title: 'Changed',
      parameters: [parameter('c', 'new'), parameter('b', 'new')],
    });
    const helpers = TestBed.inject(CollectionsHelpers);
    const merged = {
      ...changed,
      parameters: [parameter('a', 'listed'), parameter('b', 'new'), parameter('c', 'new')],
    };
    const stored = () => TestBed.inject(IssuesDbSource).getIssue(2);

    expect(helpers.updateCollectionIssue(list, issueFake(3))).toBeUndefined();
    expect(helpers.updateCollectionIssue(list, changed)).toEqual([list[0], merged]);

    await TestBed.inject(IssuesDbSource).saveIssue(changed);
    maySee = false;
    expect(helpers.updateCollectionIssue(list, changed)).toEqual([list[0]]);
    await vi.waitFor(async () => expect(await stored()).toBeUndefined());
  });
});
