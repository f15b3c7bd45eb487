import { TestBed } from '@angular/core/testing';
import { CurrentUserProvider } from '@app/core/session/current-user.provider';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { ServerAndCopiesFake } from '@app/data/repositories/server-and-copies.fake';
import type { Issue } from '@app/models/issue';
import { issueFake } from '@app/models/issue.fake';
import type { AssociationEntry, TwoLevelAssociationValue } from '../association/association';
import { PickersController } from '../pickers/pickers.controller';
import { ChangeAssigneeUseCase } from './change-assignee.use-case';
import { SelfAssigneeToggleUseCase } from './self-assignee-toggle.use-case';

const HEATING = { id: 5, name: 'Heating' };
const [ANN, BEN] = [
  { id: 7, name: 'Ann' },
  { id: 8, name: 'Ben' },
];
const NO_EMPLOYEE = { id: -1, name: 'Not specified' };
const NOBODY = { id: '', name: 'Has no responsible' };

const mine: Partial<Issue> = { assignee: ANN, assignee_id: 7, group: HEATING, group_id: 5 };

describe('assignee use cases', () => {
  let server: ServerAndCopiesFake;
  let picked: TwoLevelAssociationValue | undefined;
  let picker: { selectedItem: AssociationEntry[]; additionalOptions: object } | undefined;

  beforeEach(async () => {
    server = new ServerAndCopiesFake();
    [picked, picker] = [undefined, undefined];
    const chooseAssignee = (inputs: never) => {
      picker = inputs;
      return Promise.resolve(picked);
    };
    server.providers.push(
      { provide: PickersController, useValue: { chooseAssignee } },
      { provide: LoaderProvider, useValue: { during: (work: () => unknown) => work() } },
      { provide: CurrentUserProvider, useValue: { user: ANN } },
    );
    await server.start();
    server.answer = issueFake(3, { title: 'As the server has it' });
  });

  const sent = () => server.requests.map(({ params }) => params);

  it.each<[string, Partial<Issue>, TwoLevelAssociationValue | undefined, object | undefined]>([
    ['somebody of another group', {}, [HEATING, BEN], { assignee_id: 8, group_id: 5 }],
    ['a group alone', mine, [{ id: 6 }, NO_EMPLOYEE], { assignee_id: -1, group_id: 6 }],
    ['nobody', mine, [NOBODY, NO_EMPLOYEE], { assignee_id: -1, group_id: -1 }],
    ['somebody without a group', mine, [{ id: null }, BEN], { assignee_id: 8, group_id: -1 }],
    ['whom the ticket has', mine, [HEATING, ANN], undefined],
    [
      'whom the ticket has, without a group',
      { assignee: ANN, assignee_id: 7 },
      [{ id: null }, ANN],
      undefined,
    ],
    ['nothing', mine, undefined, undefined],
  ])('hand a ticket to %s', async (_, fields, choice, expected) => {
    picked = choice;
    const outcome = await TestBed.inject(ChangeAssigneeUseCase).execute(issueFake(3, fields), 'mobile_card');
    expect(sent()).toEqual(expected ? [{ issue: { ...expected, activity_source: 'mobile_card' } }] : []);
    expect(outcome?.kind).toBe(expected && 'done');
  });

  it('open the picker at whom the ticket has, and leave its co-executors out', async () => {
    const useCase = TestBed.inject(ChangeAssigneeUseCase);
    const open = async (fields: Partial<Issue>) => {
      await useCase.execute(issueFake(3, fields), 'mobile_table');
      return picker!;
    };
    expect((await open({ ...mine, coexecutors: [{ user: BEN }] })).additionalOptions).toMatchObject({
      excluded_employee_ids: [8],
    });
    expect((await open(mine)).selectedItem).toEqual([HEATING, ANN]);
    expect((await open({ assignee: ANN })).selectedItem).toEqual([{ id: null }, ANN]);
    expect((await open({})).selectedItem[0].id).toBe('');
  });

  it('take a ticket at once, and let its assignee hand it on', async () => {
    const useCase = TestBed.inject(SelfAssigneeToggleUseCase);
    expect(await useCase.execute(issueFake(3), 'mobile_table')).toMatchObject({ kind: 'done' });
    expect(sent()).toEqual([{ issue: { assign_to_current_user: true, activity_source: 'mobile_table' } }]);
    expect(picker).toBeUndefined();

    picked = [HEATING, BEN];
    await useCase.execute(issueFake(3, mine), 'mobile_table');
    expect(sent()).toHaveLength(2);

    server.isFailing = true;
    expect(await useCase.execute(issueFake(3), 'mobile_table')).toEqual({ kind: 'failed', status: 500 });
  });
});
