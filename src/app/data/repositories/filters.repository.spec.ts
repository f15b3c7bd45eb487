import { TestBed } from '@angular/core/testing';
import { CurrentUserProvider } from '@app/core/session/current-user.provider';
import { SignedInSession } from '@app/core/session/signed-in-session';
import { SettingsModel } from '@app/core/settings/settings.model';
import type { AccountSettings, IssueParameterSetting } from '@app/models/account-settings';
import type { CurrentUser } from '@app/models/current-user';
import type { FiltersRequestValue } from '@app/models/issue-filters';
import { TranslateService } from '@ngx-translate/core';
import { BehaviorSubject } from 'rxjs';
import { FiltersRepository } from './filters.repository';

const parameter = (
  code: string,
  type: IssueParameterSetting['type'],
  sequentialId: number,
  employeeVisibility = ['filter'],
): IssueParameterSetting => ({
  ...{ code, name: code, type, sequentialId, employeeVisibility },
  ...{ fieldTypeValues: ['Red', 'Blue'], issueTypeIds: [] },
});

const PARAMETERS = [
  parameter('size', 'ftdate', 4),
  parameter('color', 'ftselect', 2),
  parameter('flag', 'ftcheckbox', 3),
  parameter('note', 'ftstring', 1),
  parameter('seen', 'ftstring', 5, ['issue_page']),
  parameter('directory', 'ftselect_directory', 6),
];

describe('FiltersRepository', () => {
  let user: { id: number };
  let settings$: BehaviorSubject<AccountSettings | undefined>;

  /** A start of the app on the same phone. */
  function start(): FiltersRepository {
    TestBed.resetTestingModule().configureTestingModule({
      providers: [
        {
          provide: CurrentUserProvider,
          useValue: {
            get user() {
              return user;
            },
          },
        },
        { provide: TranslateService, useValue: { instant: (key: string) => key } },
        {
          provide: SettingsModel,
          useValue: {
            accountSettings$: settings$,
            getSetting: (name: keyof AccountSettings) => settings$.value?.[name],
          },
        },
      ],
    });
    return TestBed.inject(FiltersRepository);
  }

  beforeEach(() => {
    localStorage.clear();
    user = { id: 1 };
    settings$ = new BehaviorSubject<AccountSettings | undefined>({
      ...{ issue_parameters: PARAMETERS, timezone: 'Asia/Tokyo' },
    });
  });

  const valueOf = (repository: FiltersRepository, name: string) =>
    repository.filters().find(({ key }) => key === name)?.value;

  it('offers the ticket’s own attributes, then the account’s parameters in their order', () => {
    const keys = start()
      .filters()
      .map(({ key }) => key);
    expect(keys).toHaveLength(27 + 4);
    expect(keys.slice(27)).toEqual(['note', 'color', 'flag', 'size'].map((code) => `parameters_${code}`));
  });

  const all = (values: Record<string, unknown>, invertedKeys: string[] = []): FiltersRequestValue => ({
    values,
    invertedKeys,
  });

  it.each<[what: string, value: Record<string, unknown>, inverted: string[], sent: FiltersRequestValue]>([
    [
      'ids',
      { status_id_eq_any: [3, 5] },
      ['status_id_eq_any'],
      all({ status_id_eq_any: [3, 5] }, ['status_id_eq_any']),
    ],
    ['a single id', { status_id_eq_any: 3 }, [], all({ status_id_eq_any: [3] })],
    ['a flag', { overdue: '1', not_completed: '0' }, [], all({ overdue: '1' })],
    [
      'an open interval',
      { deadline_at_gteq: '2024/05/01 08:00' },
      ['deadline_at'],
      all({ deadline_at_gteq: '2024/05/01 08:00', deadline_at_lteq: null }, ['deadline_at']),
    ],
    [
      'a date that names its zone, in the account’s time',
      { created_at_gteq: '2024-05-01T00:00:00+03:00' },
      [],
      all({ created_at_gteq: '2024/05/01 06:00', created_at_lteq: null }),
    ],
    [
      'a parameter’s choice under the server’s name',
      { parameters_color_eq_any: ['Red'] },
      ['parameters_color'],
      all({ parameters_color: ['Red'] }, ['parameters_color']),
    ],
    ['a parameter that is yes or no', { parameters_flag_eq: 'true' }, [], all({ parameters_flag: 'true' })],
    [
      'a parameter’s interval',
      { parameters_size_gteq: '2024/01/01 00:00' },
      [],
      all({ parameters_size_gteq: '2024/01/01 00:00', parameters_size_lteq: null }),
    ],
    ['what only a newer version knows', { newer_filter: ['x'] }, [], all({ newer_filter: ['x'] })],
    [
      'a parameter that is no filter any more',
      { parameters_seen: 'x', overdue: '1' },
      [],
      all({ overdue: '1' }),
    ],
  ])('sends, keeps and finds again %s', (_what, value, inverted_values, sent) => {
    const repository = start();
    repository.setFastFilter({ id: 4, title: 'Fast', value, inverted_values });
    const restarted = start();
    expect([repository.presentedForRequestValue(), restarted.presentedForRequestValue()]).toEqual([
      sent,
      sent,
    ]);
    expect([restarted.selectedCount(), restarted.fastFilterId]).toEqual([1, 4]);
  });

  it('keeps conditions on parameters until the account’s settings have come', () => {
    const value = {
      parameters_color: ['Red'],
      parameters_size_gteq: '2024/01/01 00:00',
      parameters_gone: 'x',
    };
    start().setFastFilter({ id: 4, title: 'Fast', value, inverted_values: ['parameters_size'] });

    const known = settings$.value;
    settings$.next(undefined);
    const repository = start();
    const sent = repository.presentedForRequestValue();
    expect(sent.invertedKeys).toEqual(['parameters_size']);
    repository.setFilters(repository.filters());

    settings$.next(known);
    expect(valueOf(repository, 'parameters_color')).toEqual(['Red']);
    expect(repository.presentedForRequestValue()).toEqual(sent);
  });

  it('asks a start for the same as the session before it, in whatever order the form showed its rows', () => {
    const repository = start();
    repository.setFastFilter({ id: 4, title: 'Fast', value: { priority_id_eq_any: [1], overdue: '1' } });
    const asked = JSON.stringify(repository.presentedForRequestValue());
    repository.setFilters([...repository.filters()].reverse());
    expect(JSON.stringify(repository.presentedForRequestValue())).toBe(asked);
    expect(JSON.stringify(start().storedRequestValue(user as CurrentUser))).toBe(asked);
  });

  it('forgets the ready-made set when the agent changes it, and the whole set only when they reset it', () => {
    const repository = start();
    const seen: number[] = [];
    repository.filters$.subscribe(() => seen.push(repository.selectedCount()));
    repository.setFastFilter({ id: 4, title: 'Fast', value: { overdue: '1', newer_filter: 'x' } });
    repository.setFilters(repository.filters());
    expect(repository.fastFilterId).toBeNull();
    repository.clearFiltersValues();
    repository.restoreUserFilters();
    repository.resetFiltersValues();
    expect(seen).toEqual([0, 2, 2, 0, 2, 0]);
    expect(start().selectedCount()).toBe(0);
  });

  it('gives each agent of the phone their own', () => {
    const repository = start();
    repository.setFastFilter({ id: 4, title: 'Fast', value: { overdue: '1' } });
    user = { id: 2 };
    TestBed.inject(SignedInSession).renew();
    settings$.next({ issue_parameters: [] });
    expect([repository.selectedCount(), repository.fastFilterId]).toEqual([0, null]);
    user = { id: 1 };
    expect(start().selectedCount()).toBe(1);
  });
});
