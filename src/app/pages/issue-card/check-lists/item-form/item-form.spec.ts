import { TestBed } from '@angular/core/testing';
import { ServerAndCopiesFake } from '@app/data/repositories/server-and-copies.fake';
import type { CheckListItem } from '@app/models/check-list-item';
import { provideTranslateService } from '@ngx-translate/core';
import { CheckListItemFormValidator } from './check-list-item-form-validator';
import {
  type CheckListItemFormValues,
  type DefaultNames,
  emptyForm,
  formOf,
} from './check-list-item-form-values';
import { CheckListItemFormViewModel } from './check-list-item-form.view-model';
import { serializeCheckListItem } from './check-list-item.serializer';

const NAMES: DefaultNames = {
  parameters: { text: 'Comment', files: 'Photo', string: 'String', quantity: 'Quantity' },
  successLabel: 'Done',
  failureLabel: 'Not done',
};
const [DONE, CLOSED] = [12, 13].map((id) => ({ id, name: `Status ${id}` }));

const POINT: CheckListItem = {
  ...{ id: 3, issue_sequential_id: 7, position: 1, name: 'Seal', item_type: 'point' },
  ...{ checked: false, children: [], required: true, required_to_statuses: [DONE] },
  planned_execution_in_hours: 2.5,
  files_parameter: { id: 5, paramType: 'files', name: 'Photos', required: true },
  completion_options: [
    { id: 8, kind: 'failed', label: 'Leaks' },
    { id: 9, kind: 'success', label: 'Tight' },
  ],
};

describe('The form of a point', () => {
  const sent = (form: CheckListItemFormValues) => serializeCheckListItem(form, NAMES);
  const fresh = (more: Partial<CheckListItemFormValues> = {}) => ({ ...emptyForm(NAMES), ...more });

  it('sends a new point with no more than was entered', () => {
    const form = fresh({ name: ' Seal ', requiredToStatuses: [DONE] });
    const plain = {
      name: ' Seal ',
      required: false,
      visible_for_clients: false,
      planned_execution_in_hours: null,
      parameters_attributes: [],
    };
    expect(sent(form)).toEqual(plain);
    expect(
      sent({
        ...form,
        required: true,
        plannedExecutionInHours: { isEnabled: true, minutes: 59 },
        textParameter: { ...form.textParameter, isEnabled: true },
        completionStatus: { isEnabled: true, successLabel: ' ', failureLabel: ' Leaks ' },
      }),
    ).toEqual({
      ...plain,
      required: true,
      planned_execution_in_hours: 59 / 60,
      statuses_with_from_transition_ids: [],
      statuses_with_to_transition_ids: [12],
      parameters_attributes: [{ param_type: 'text', required: false, name: 'Comment' }],
      completion_options_attributes: [
        { kind: 'success', label: 'Done' },
        { kind: 'failed', label: 'Leaks' },
      ],
    });
  });

  it('takes over a point, and removes from it what was turned off', () => {
    const form = formOf(POINT, NAMES);
    expect(form).toMatchObject({
      plannedExecutionInHours: { isEnabled: true, hours: 2, minutes: 30 },
      completionStatus: { isEnabled: true, successLabel: 'Tight', successOptionId: 9 },
      stringParameter: { isEnabled: false, name: 'String' },
    });
    const changed = {
      ...form,
      requiredFromStatuses: [CLOSED, DONE],
      filesParameter: { ...form.filesParameter, isEnabled: false },
      completionStatus: { ...form.completionStatus, isEnabled: false },
    };
    expect(sent(changed)).toMatchObject({
      statuses_with_from_transition_ids: [13, 12],
      parameters_attributes: [{ id: 5, param_type: 'files', required: true, name: 'Photos', _destroy: true }],
      completion_options_attributes: [
        { id: 9, kind: 'success', _destroy: true },
        { id: 8, kind: 'failed', _destroy: true },
      ],
    });
  });

  it('knows whether a new point was made when the server says nothing of it', async () => {
    const server = new ServerAndCopiesFake();
    server.providers.push(CheckListItemFormViewModel);
    await server.start();
    const form = TestBed.inject(CheckListItemFormViewModel);
    server.answer = null;
    expect(await form.save(7)).toMatchObject({ kind: 'done' });
    expect(await server.offline(() => form.save(7))).toEqual({ kind: 'offline' });
    server.isFailing = true;
    expect(await form.save(7)).toEqual({ kind: 'failed', status: 500 });
  });

  it('undoes nothing that others have changed of the point meanwhile', async () => {
    const server = new ServerAndCopiesFake();
    server.providers.push(CheckListItemFormViewModel);
    await server.start();
    const form = TestBed.inject(CheckListItemFormViewModel);
    await form.setInitialValues(7, POINT);
    form.change({ name: 'New seal', requiredToStatuses: [DONE, CLOSED] });
    form.changeParameter('filesParameter', { name: 'Pictures' });

    const string_parameter = { id: 6, paramType: 'string' as const, name: 'Number', required: false };
    const files_parameter = { ...POINT.files_parameter!, required: false };
    const theirs = { ...POINT, visible_for_clients: true, string_parameter, files_parameter };
    server.answer = { ...theirs, required_to_statuses: [] };
    await form.save(7, POINT);
    expect(server.requests.at(-1)!.params).toMatchObject({
      ...{ name: 'New seal', visible_for_clients: true, statuses_with_to_transition_ids: [13] },
      parameters_attributes: [
        { id: 5, name: 'Pictures', required: false },
        { id: 6, name: 'Number' },
      ],
    });

    // The answer got lost, and the agent takes the new name back.
    const named = { ...files_parameter, name: 'Pictures' };
    const saved = { ...theirs, files_parameter: named, required_to_statuses: [CLOSED] };
    server.answer = { ...saved, name: 'New seal' };
    form.change({ name: POINT.name });
    form.changeParameter('quantityParameter', { isEnabled: true, name: 'Litres' });
    await form.save(7, POINT);
    expect(server.requests.at(-1)!.params).toMatchObject({ name: POINT.name });

    // Nor did an answer tell the id of the new parameter, without which it can't be taken off.
    const quantity_parameter = { id: 8, paramType: 'quantity' as const, name: 'Litres', required: false };
    server.answer = { ...saved, quantity_parameter };
    form.changeParameter('quantityParameter', { isEnabled: false });
    await form.save(7, POINT);
    expect(server.requests.at(-1)!.params).toMatchObject({
      parameters_attributes: [{ id: 5 }, { id: 6 }, { id: 8, _destroy: true }],
    });

    server.isFailing = true;
    expect(await form.save(7, POINT)).toBeUndefined();
  });

  const time = (hours?: number, minutes?: number) => ({
    plannedExecutionInHours: { isEnabled: true, hours, minutes },
  });
  const KEY = 'validations.';

  it.each<[string, Partial<CheckListItemFormValues>, object]>([
    ['a blank name', { name: '  ' }, { name: `${KEY}cant-be-empty` }],
    [
      'a required point without a status',
      { required: true },
      { required: 'modals.check-list-item-form.errors.restricted-statuses-required' },
    ],
    ['no time', time(0), { executionTime: `${KEY}wrong-parameter` }],
    ['sixty minutes', time(1, 60), { executionTime: `${KEY}big-parameter` }],
    [
      'the time of 1.995 hours',
      formOf({ ...POINT, planned_execution_in_hours: 1.995 }, NAMES),
      {
        executionTime: `${KEY}big-parameter`,
      },
    ],
    ['too many hours', time(10 ** 10 + 1), { executionTime: `${KEY}big-parameter` }],
    ['less than no time', time(-1, 0), { executionTime: `${KEY}small-parameter` }],
    ['a time that is off', { plannedExecutionInHours: { isEnabled: false } }, {}],
  ])('says what is wrong with %s', (_, values, errors) => {
    TestBed.configureTestingModule({ providers: [provideTranslateService(), CheckListItemFormValidator] });
    const validator = TestBed.inject(CheckListItemFormValidator);
    expect(validator.isFormValid(fresh({ name: 'Seal', ...values }))).toBe(!Object.keys(errors).length);
    expect(validator.errors()).toEqual({ name: null, required: null, executionTime: null, ...errors });
  });
});
