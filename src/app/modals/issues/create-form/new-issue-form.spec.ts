import { TestBed } from '@angular/core/testing';
import { SettingsModel } from '@app/core/settings/settings.model';
import { ToastsService } from '@app/core/ui/toasts.service';
import { NewIssuesRepository } from '@app/data/repositories/new-issues.repository';
import { RelationFieldsRepository } from '@app/data/repositories/relation-fields.repository';
import { KIT_BINDINGS } from '@app/kit-bindings';
import { FormParameters } from '@app/modals/form-parameters/form-parameters';
import type { RelationFieldsSelectedValues } from '@app/models/client-relations';
import type { CurrentUser } from '@app/models/current-user';
import { issueFake } from '@app/models/issue.fake';
import { PermissionsService } from '@app/services/permissions/permissions.service';
import { VisibilityService } from '@app/services/permissions/visibility.service';
import { AsyncUploadQueue } from '@kit/attachments/async-upload-queue';
import type { CustomParameter } from '@kit/custom-parameters/custom-parameter';
import { TranslateService } from '@ngx-translate/core';
import { type AssigneeChoice, fromPicker, takenBy, toPickerGroup } from './assignee-choice';
import type { IssueCreateFormValues } from './issue-create-form-values';
import { IssueCreateFormPoliciesHelper } from './issue-create-form-policies.helper';
import { IssueCreateFormValidations } from './issue-create-form-validations';
import { IssueCreateFormInitializer } from './issue-create-form.initializer';
import { IssueCreateFormStore } from './issue-create-form.store';
import { IssueCreateFormViewModel } from './issue-create-form.view-model';
import { RelationFieldsService } from './relation-fields.service';

const parameter = (code: string, fields: Partial<CustomParameter> = {}): CustomParameter => ({
  ...{ code, name: code, field_type: 'ftstring', required: false, editable: false, value: '' },
  ...fields,
});
const repair = { id: 1, name: 'Repair' };
const high = { id: 2, name: 'High' };
const company = { id: 3, name: 'Acme' };
const anna = { id: 4, name: 'Anna' };
const PREFIX = 'modals.issue-create-form.fields.';

type Answer = RelationFieldsSelectedValues | undefined;

describe('The form for a new ticket', () => {
  let store: IssueCreateFormStore;
  let relationFields: RelationFieldsService;
  let validations: IssueCreateFormValidations;
  let asked: Record<string, unknown>[];
  let toasts: (string | undefined)[];
  let answers: (Answer | Promise<Answer>)[];
  let definitions: CustomParameter[][];
  let created: Record<string, unknown>[];
  let refusals: object[];
  let isClientShown: boolean;

  beforeEach(() => {
    [asked, toasts, answers, definitions, created, refusals] = [[], [], [], [], [], []];
    isClientShown = true;
    const tell = ({ message }: { message?: string }) => Promise.resolve(toasts.push(message));
    const getSelfAndAncestorIds = () => Promise.resolve(undefined);
    const getRelationFields = async (body: Record<string, unknown>) => {
      asked.push(structuredClone(body));
      const selectedValues = await (answers.length > 1 ? answers.shift() : answers[0]);
      return selectedValues && { selectedValues, collectionParams: {} };
    };
    const create = async (ticket: Record<string, unknown>) => {
      created.push(ticket);
      const reasons = refusals.shift();
      return reasons ? { kind: 'refused', reasons } : { kind: 'done', answer: issueFake(7) };
    };
    const getCustomParameters = () =>
      Promise.resolve(definitions.length > 1 ? definitions.shift() : definitions[0]);
    TestBed.configureTestingModule({
      providers: [
        KIT_BINDINGS,
        ...[FormParameters, IssueCreateFormInitializer, IssueCreateFormPoliciesHelper],
        ...[
          IssueCreateFormStore,
          IssueCreateFormValidations,
          IssueCreateFormViewModel,
          RelationFieldsService,
        ],
        { provide: AsyncUploadQueue, useValue: { isAllFilesLoaded: () => true } },
        { provide: NewIssuesRepository, useValue: { create, getCustomParameters } },
        { provide: PermissionsService, useValue: { hasPermission: () => true } },
        { provide: RelationFieldsRepository, useValue: { getRelationFields, getSelfAndAncestorIds } },
        { provide: SettingsModel, useValue: { getSetting: () => undefined } },
        { provide: ToastsService, useValue: { showWarningToast: tell, showErrorToast: tell } },
        { provide: TranslateService, useValue: { instant: (key: string) => key.replace(PREFIX, '') } },
        {
          provide: VisibilityService,
          useValue: { visibilityOf: (block: string) => () => block !== 'clients_active' || isClientShown },
        },
      ],
    });
    store = TestBed.inject(IssueCreateFormStore);
    relationFields = TestBed.inject(RelationFieldsService);
    validations = TestBed.inject(IssueCreateFormValidations);
  });

  const sent = () => JSON.parse(JSON.stringify(store.requestParams())) as Record<string, unknown>;
  const fill = (values: Partial<IssueCreateFormValues>) => store.updateValues(values);

  it.each<[string, Partial<IssueCreateFormValues>, object]>([
    ['lines', { title: ' ', description: 'One\nTwo' }, { title: ' ', description: 'One<br>Two' }],
    ['equipment that was never chosen', {}, { equipment_ids: null, parent_id: null }],
    ['equipment that was cleared', { equipmentsIds: [] }, { equipment_ids: [] }],
    ['a service aim without its name', { maintenanceEntityId: 8 }, { maintenance_entity_id: 8 }],
    [
      'files, all with one comment',
      { tempAttachmentsIds: [5, 6], filesIsPublic: true, filesComment: 'Look' },
      { temp_attachments: [5, 6].map((id) => ({ id, is_public: true, description: 'Look' })) },
    ],
    [
      'parameters of this kind of work only, and only touched ones',
      { customParameters: { off: false, text: 'a', empty: null, other: 'b' } },
      { custom_parameters: { off: 'false', text: 'a' } },
    ],
    [
      'a deadline as it was picked',
      { isAutomaticDeadline: false, deadlineAt: '2027-03-01T10:00+03:00' },
      { automatic_deadline: false, deadline_at: '2027-03-01T10:00+03:00' },
    ],
  ])('sends %s', (_, values, expected) => {
    const flag = { field_type: 'ftcheckbox' } as const;
    store.updateCustomParameters([
      parameter('off', flag),
      parameter('untouched', flag),
      ...['text', 'empty'].map((code) => parameter(code)),
    ]);
    fill(values);
    expect(sent()).toMatchObject(expected);
    if (!('deadlineAt' in values)) expect(sent()).not.toHaveProperty('deadline_at');
  });

  it.each<[string, Partial<IssueCreateFormValues>, RelationFieldsSelectedValues, object]>([
    [
      'also "none"',
      { company, priority: high, equipmentsIds: [9], assignee: anna },
      { type: repair, equipments: [] },
      { company: undefined, priority: undefined, equipmentsIds: [], assignee: undefined, workType: repair },
    ],
    [
      'but not whom the agent has chosen',
      { assignee: anna, group: undefined, isAssigneeChangedManually: true },
      { assignee: { id: 5 }, group: { id: 6 } },
      { assignee: anna, group: undefined },
    ],
    [
      'but not a deadline that was picked',
      { deadlineAt: 'picked', isAutomaticDeadline: false },
      { deadline: 'computed' },
      { deadlineAt: 'picked' },
    ],
    ['a computed deadline', { deadlineAt: 'old' }, { deadline: '' }, { deadlineAt: undefined }],
  ])('takes over what the server chooses: %s', async (_, values, selected, expected) => {
    definitions = [[]];
    fill(values);
    answers = [selected];
    await relationFields.callUpdateForm();
    await relationFields.callUpdateForm({ action: 'client' });
    expect(store.values()).toMatchObject(expected);
  });

  it('says once which choices were replaced, and why', async () => {
    definitions = [[]];
    fill({ priority: high, workType: repair });
    answers = [{ type: repair, company: { ...company, warning: 'Owes' } }];
    await relationFields.callUpdateForm({ action: 'work_type' });
    fill({ priority: high });
    await relationFields.callUpdateForm({ action: 'work_type' });
    expect(toasts).toEqual(['unavailable-priority-by-work-type']);
    expect(validations.errors()).toMatchObject({ client: 'Owes', priority: toasts[0] });

    answers = [{ agreement: { id: 1, name: '', warning: '<span class="red">Ends</span>' } }];
    fill({ priority: high });
    await relationFields.callUpdateForm({ action: 'client' });
    expect(toasts.slice(1)).toEqual(['unavailable-priority-by-client', 'unavailable-work-type', 'Ends']);
    expect(validations.errors().client).toBe('');

    fill({ priority: high });
    validations.reset();
    await relationFields.callUpdateForm({ skipAlerts: true });
    expect([toasts.length, validations.errors().priority]).toEqual([4, undefined]);
  });

  it('asks again when other parameters came, though not for ever, and keeps what was filled in', async () => {
    const [a, b] = [parameter('a', { value_names: { x: 'Old', y: 'Y' } }), parameter('b')];
    answers = [{ type: repair }];
    definitions = [[a, b]];
    await relationFields.callUpdateForm({ skipAlerts: true });
    expect(asked).toHaveLength(1);
    fill({ customParameters: { a: 'mine' } });

    definitions = [[b, parameter('a', { value_names: { x: 'New' } })]];
    await relationFields.callUpdateForm({ action: 'work_type' });
    expect(asked.map(({ triggered_field }) => triggered_field).slice(1)).toEqual([
      'work_type',
      'custom_parameters_changed',
    ]);
    expect(store.customParameters()[1]).toMatchObject({
      ...{ value: 'mine', editable: true },
      value_names: { x: 'New', y: 'Y' },
    });

    definitions = Array.from({ length: 50 }, (_, index) => [index % 2 ? a : b]);
    await relationFields.callUpdateForm({ action: 'work_type' });
    expect(asked.length).toBeLessThan(10);
  });

  it('ignores an answer that a later choice has overtaken, and stays as it is without one', async () => {
    definitions = [[]];
    let answerLate!: (answer: Answer) => void;
    answers = [new Promise((resolve) => (answerLate = resolve)), { company }];
    const late = relationFields.callUpdateForm({ action: 'client' });
    expect(await relationFields.callUpdateForm({ action: 'client' })).toBe(true);
    answerLate({ company: { id: 99, name: 'Late' } });
    await late;
    expect(store.values().company).toEqual(company);

    answers = [undefined];
    fill({ workType: repair });
    expect(await relationFields.callUpdateForm({ action: 'work_type' })).toBe(false);
    expect(store.values()).toMatchObject({ company, workType: repair });
  });

  it('tells the server once more of a client or place that it hasn’t heard of', async () => {
    answers = [undefined, { type: repair, maintenanceEntity: { id: 8, name: 'Shop' } }];
    await TestBed.inject(IssueCreateFormInitializer).init({ maintenanceEntityId: 8 });
    fill({ workType: repair });
    await relationFields.callUpdateForm({ action: 'work_type' });
    await relationFields.callUpdateForm({ action: 'work_type' });
    expect(asked.map(({ triggered_field }) => triggered_field)).toEqual([
      ...['maintenance_entity_id', 'maintenance_entity_id', 'work_type'],
    ]);
  });

  it('sends no contract and place of a former client, and nothing that the agent has not seen replaced', async () => {
    const vm = TestBed.inject(IssueCreateFormViewModel);
    definitions = [[]];
    fill({ title: 'Leak', workType: repair, agreement: { id: 50, name: 'Old' }, maintenanceEntityId: 80 });
    answers = [undefined];
    await vm.chooseClient(company);
    answers = [{ type: { id: 9, name: 'Visit' }, company }];
    expect([await vm.submit(), created, toasts]).toEqual([undefined, [], ['unavailable-work-type']]);
    expect(await vm.submit()).toMatchObject({ id: issueFake(7).id });
    expect(created).toMatchObject([{ company_id: 3, work_type_id: 9 }]);
    expect([created[0]['agreement_id'], created[0]['maintenance_entity_id']]).toEqual([undefined, undefined]);

    fill({ agreement: { id: 50, name: 'Old' } });
    answers = [undefined];
    await vm.chooseClient({ id: 6, name: 'Other' });
    await vm.submit();
    expect([created[1]['company_id'], created[1]['agreement_id']]).toEqual([6, undefined]);
  });

  it('begins with a machine though nobody knows what it stands in', async () => {
    answers = [undefined];
    await TestBed.inject(IssueCreateFormInitializer).init({ equipmentId: 5 });
    expect(sent()).toMatchObject({ equipment_ids: [5] });
  });

  it('tells every reason of a refusal, also of blocks that the account has switched off', async () => {
    const vm = TestBed.inject(IssueCreateFormViewModel);
    definitions = [[parameter('must')]];
    fill({ title: 'Leak', workType: repair });
    refusals = [
      {
        validation_triggers_errors: {
          field_errors: { agreement_id: ['Ended'], custom_parameters: { must: ['Empty'] } },
        },
      },
      { validation_triggers_errors: { field_errors: { company_id: ['Owes'] } } },
    ];
    await vm.submit();
    expect(validations.errors().agreement).toBe('Ended');
    expect([store.customParameters().length, toasts]).toEqual([1, []]);

    isClientShown = false;
    await vm.submit();
    expect(toasts).toEqual(['Owes']);
  });

  it('begins with what the parent ticket has', async () => {
    answers = [undefined];
    const item = (id: number, ...children: object[]) => ({
      id,
      sequential_id: id,
      display_name: `${id}`,
      children,
    });
    const parentIssue = issueFake(7, {
      ...{ type: repair, priority: high, company, maintenance_entity: { id: 8, sequential_id: 80 } },
      equipments: [item(1, item(2, item(3))), item(4)] as never,
      parameters: [parameter('a', { value: 'x' })],
    });
    await TestBed.inject(IssueCreateFormInitializer).init({ parentIssue, equipmentId: 5 });
    expect(sent()).toMatchObject({
      ...{ title: '', parent_id: parentIssue.id, work_type_id: 1, priority_id: 2, company_id: 3 },
      ...{ maintenance_entity_id: 8, equipment_ids: [1, 2, 3, 4] },
    });
    expect(store.values().customParameters).toEqual({ a: 'x' });
  });

  it('opens every section in which something is wrong', () => {
    store.updateCustomParameters([
      parameter('must', { required: true }),
      parameter('tick', { required: true, field_type: 'ftcheckbox' }),
    ]);
    fill({ title: ' ', customParameters: { tick: false } });
    (['description', 'mainAttributes', 'customAttributes'] as const).forEach((section) =>
      validations.toggleSection(section),
    );
    expect(validations.validate()).toBe(false);
    expect(validations.errors()).toMatchObject({
      title: 'validations.cant-be-empty',
      workType: 'validations.cant-be-empty',
    });
    expect(Object.keys(TestBed.inject(FormParameters).errors())).toEqual(['must']);
    expect(validations.accordionState()).toEqual({
      ...{ description: true, mainAttributes: false, customAttributes: true },
    });

    fill({ title: 'Leak', workType: repair, customParameters: { tick: false, must: 'x' } });
    expect(validations.validate()).toBe(true);
    const field_errors = { company_id: ['Owes', 'Late'], contact_id: ['Gone'] };
    validations.showRefusal({ base: ['No', 'more'], validation_triggers_errors: { field_errors } });
    expect(validations.accordionState().mainAttributes).toBe(true);
    expect(validations.errors().client).toBe('Owes, Late');
    validations.tellBaseError();
    expect(toasts.join()).toBe(validations.baseError());
    for (const reason of ['contact_id: Gone', 'No, more']) expect(toasts.join()).toContain(reason);
  });
});

describe('The responsible for a new ticket', () => {
  const [group, none] = [{ id: 3 }, { id: -1 }];

  it.each<[string, object, object, AssigneeChoice, unknown]>([
    ['nobody', { id: '-1' }, none, {}, '-1'],
    ['nobody, by the blank entry', { id: '' }, { id: '' }, {}, '-1'],
    ['a group', group, none, { group }, 3],
    ['an employee of a group', group, anna, { group, assignee: anna }, 3],
    ['an employee without a group', { id: null }, anna, { assignee: anna }, null],
  ])('can be %s, which the picker then marks', (_, chosenGroup, chosenItem, value, marked) => {
    expect(fromPicker([chosenGroup, chosenItem])).toEqual(value);
    expect(toPickerGroup(value, 'Nobody').id).toBe(marked);
  });

  it.each<[string, number | undefined, number[], number | undefined]>([
    ['the chosen group, where I belong to it', 9, [5], 9],
    ['my first active group otherwise', 7, [8, 5], 5],
    ['no group, when none of mine is active', undefined, [], undefined],
  ])('can be me with %s', (_, chosen, active, expected) => {
    const groups = [9, 8, 5].map((id) => ({ id, active: active.includes(id) }));
    const user = { id: 1, name: 'Ann', group_ids: [9, 8, 5], groups } as CurrentUser;
    const taken = takenBy(user, chosen ? { id: chosen } : undefined);
    expect([taken.assignee?.id, taken.group?.id]).toEqual([1, expected]);
  });
});
