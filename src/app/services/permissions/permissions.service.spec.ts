import { TestBed } from '@angular/core/testing';
import { RequestService } from '@app/core/http/request.service';
import { NetworkService } from '@app/core/network/network.service';
import { CurrentUserProvider } from '@app/core/session/current-user.provider';
import type { CurrentUser } from '@app/models/current-user';
import type { Issue } from '@app/models/issue';
import type { ActionRestrictions, PermissionEntry } from '@app/models/permissions';
import { Subject } from 'rxjs';
import { PermissionsService } from './permissions.service';

describe('PermissionsService', () => {
  let isOnline: boolean;
  let answer: unknown;
  const log: string[] = [];
  const onReconnect$ = new Subject<true>();
  const currentUser = {
    user: { id: 7, role_ids: [1, 2], group_ids: [30] } as Partial<CurrentUser> | undefined,
    reload: () => Promise.resolve(log.push('user')),
  };

  const create = () => {
    TestBed.resetTestingModule().configureTestingModule({
      providers: [
        { provide: NetworkService, useValue: { hasConnection: () => isOnline, onReconnect$ } },
        {
          provide: RequestService,
          useValue: { get: (path: string) => Promise.resolve((log.push(path), answer)) },
        },
        { provide: CurrentUserProvider, useValue: currentUser },
      ],
    });
    return TestBed.inject(PermissionsService);
  };

  const allow = async (entry: PermissionEntry, restrictions: ActionRestrictions = {}) => {
    answer = { permissions: { 2: { 0: { edit: entry } } }, restrictions: { 2: { edit: restrictions } } };
    const service = create();
    await service.reload();
    return service;
  };

  beforeEach(() => {
    localStorage.clear();
    isOnline = true;
    log.length = 0;
  });

  it.each<[string, Partial<Issue>, Partial<Issue>]>([
    ['assignee', { assignee_id: 7 }, { assignee_id: 8 }],
    ['assignee', { coexecutors: [{ user: { id: 7 } }] }, { coexecutors: [{ user: { id: 8 } }] }],
    ['contact', { contact_id: 7 }, {}],
    ['author', { author: { id: 7 } }, { author: null }],
    ['mentioned_in_comment', { mentioned_groups_ids: [30] }, { mentioned_users_ids: [8] }],
    ['assignee_group_participant', { group_id: 30, assignee_id: 8 }, { group_id: 31 }],
    ['assignee_group_only_participant', { group_id: 30 }, { group_id: 30, assignee_id: 8 }],
    ['observer', { observers_ids: [7] }, { observers_ids: [8] }],
    ['observer_group_participant', { observer_groups_ids: [30] }, {}],
    [
      'company_assignee',
      { company: { id: 1, default_assignee_id: 7 } },
      { agreement: { id: 1, default_assignee_id: 7 } },
    ],
    ['agreement_assignee_group_participant', { agreement: { id: 1, default_assignee_group_id: 30 } }, {}],
    [
      'maintenance_entity_observer',
      { maintenance_entity: { id: 1, observers_ids: [7] } },
      { observers_ids: [7] },
    ],
    [
      'company_observer_group_participant',
      { company: { id: 1, observer_group_ids: [30] } },
      { company: { id: 1 } },
    ],
    ['unheard_of', { assignee_id: 8 }, { assignee_id: 7 }],
  ])('grants to "%s" where the relation holds', async (relation, related, unrelated) => {
    const service = await allow({ active: true, additional_roles: [relation] });
    expect(service.hasPermission('edit', related)).toBe(relation !== 'unheard_of');
    expect(service.hasPermission('edit', unrelated)).toBe(false);
    expect(service.hasPermission('edit')).toBe(true);
  });

  it.each<[ActionRestrictions, Partial<Issue>, Partial<Issue>]>([
    [{ work_type: { blacklist: null, whitelist: [3] } }, { work_type_id: 3 }, { work_type_id: 5 }],
    [{ work_type: { blacklist: [5], whitelist: [] } }, { work_type_id: 3 }, { work_type_id: 5 }],
    [{ boolean_restrictions: { empty_assignee: true } }, { assignee_id: null }, { assignee_id: 8 }],
  ])('keeps to the restrictions %j', async (restrictions, allowed, forbidden) => {
    const service = await allow({ active: true }, restrictions);
    expect(service.hasPermission('edit', allowed)).toBe(true);
    expect(service.hasPermission('edit', forbidden)).toBe(false);
  });

  it('answers from the last fetch after a restart without a network', async () => {
    await allow({ active: true }, { work_type: { whitelist: [3] } });
    expect(log).toEqual(['user', 'multiple_roles/permissions']);

    isOnline = false;
    const restarted = create();
    await restarted.reload();
    expect(log).toHaveLength(2);
    expect(restarted.hasPermission('edit', { work_type_id: 3 })).toBe(true);
    expect(restarted.hasPermission('edit', { work_type_id: 5 })).toBe(false);
    expect(restarted.hasPermission('delete')).toBe(false);

    localStorage.setItem('employeePermissions', '{broken');
    expect(create().hasPermission('edit')).toBe(false);
  });

  it('takes what nobody knows yet for no refusal, and asks again soon', async () => {
    vi.useFakeTimers();
    answer = undefined;
    const service = create();
    await service.load();
    expect([service.maySee({}), service.hasPermission('edit')]).toEqual([true, false]);
    await vi.advanceTimersByTimeAsync(5000);
    expect(log).toHaveLength(4);

    answer = { permissions: { 2: { 0: { edit: { active: true } } } } };
    onReconnect$.next(true);
    await vi.advanceTimersByTimeAsync(60_000);
    expect([service.maySee({}), service.hasPermission('edit'), log.length]).toEqual([false, true, 6]);
    service.unsubscribe();
    vi.useRealTimers();
  });

  it('stays stopped when it is stopped during the first load', async () => {
    vi.useFakeTimers();
    const service = create();
    const loading = service.load();
    service.unsubscribe();
    await loading;
    await vi.advanceTimersByTimeAsync(600_000);
    expect(log).toEqual(['user', 'multiple_roles/permissions']);

    await service.load();
    await vi.advanceTimersByTimeAsync(300_000);
    expect(log).toHaveLength(6);
    service.unsubscribe();
    vi.useRealTimers();
  });
});
