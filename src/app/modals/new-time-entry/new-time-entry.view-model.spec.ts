import { TestBed } from '@angular/core/testing';
import { SettingsModel } from '@app/core/settings/settings.model';
import { ModalPages } from '@app/core/ui/modal-pages';
import { FormParameters } from '@app/modals/form-parameters/form-parameters';
import { TimeEntryCreateAsyncAction } from '@app/models/offline-actions/time-entry-create.async-action';
import { KitServicesFake } from '@kit/testing/kit-services.fake';
import { provideTranslateService } from '@ngx-translate/core';
import { NewTimeEntryViewModel } from './new-time-entry.view-model';

const setting = (code: string, required = false, employeeVisibility = ['time_entry_form']) => ({
  ...{ code, name: code, fieldType: 'ftstring', required, employeeVisibility },
});
const road = { ...setting('road', true), fieldType: 'ftselect_directory' };

describe('NewTimeEntryViewModel', () => {
  /** What the agent picks in the calendar. */
  let picked: string;

  const open = (action?: TimeEntryCreateAsyncAction): NewTimeEntryViewModel => {
    const parameters = [setting('kind', true), setting('office', true, []), road];
    TestBed.resetTestingModule().configureTestingModule({
      providers: [
        provideTranslateService(),
        new KitServicesFake().provide(),
        { provide: SettingsModel, useValue: { getSetting: () => parameters } },
        { provide: ModalPages, useValue: { open: () => Promise.resolve(picked) } },
        FormParameters,
        NewTimeEntryViewModel,
      ],
    });
    const vm = TestBed.inject(NewTimeEntryViewModel);
    if (action) vm.initFromAsyncAction(action);
    else vm.initFromIssue(7, 'Pump');
    return vm;
  };

  // In the account's zone it is the next day already.
  beforeEach(() => vi.useFakeTimers({ now: new Date('2026-03-01T22:30:00Z') }));
  afterEach(() => vi.useRealTimers());

  it.each([
    [0, 0, 'validations.wrong-parameter'],
    [0, 1, ''],
    [1, 0, ''],
    [200, 59, ''],
    [201, 0, 'modals.new-time-entry.big-parameter'],
    [0, 60, 'modals.new-time-entry.big-parameter'],
  ])('judges %i h %i min: "%s"', (hours, minutes, error) => {
    const vm = open();
    vm.handleValueChange({ hours, minutes });
    expect(vm.errors().time).toBe(error);
    expect(vm.timeEntryParams.formatted_spent_time).toBe(`${hours}:${minutes}`);
  });

  it('holds nothing against an untouched form until it is sent, and then everything at once', () => {
    const vm = open();
    expect([vm.errors(), vm.customParametersErrors()]).toEqual([{}, {}]);
    // Nobody could open the directory.
    expect(vm.customParameters().map(({ editable }) => editable)).toEqual([true, false]);
    expect(vm.validate()).toBe(false);
    expect(vm.errors().time).toBe('validations.wrong-parameter');
    expect(vm.customParametersErrors()).toEqual({ kind: 'validations.cant-be-empty' });

    vm.handleParameterChange({ kind: 'Work' });
    vm.handleValueChange({ minutes: 30 });
    expect(vm.validate()).toBe(true);
    expect(vm.timeEntryParams).toEqual({
      formatted_spent_time: '0:30',
      logged_at: '2026/03/02 01:30',
      comment: '',
      custom_parameters: { kind: 'Work', road: null },
    });
  });

  it.each([
    ['2026-03-02T23:59:00+03:00', ''],
    ['2026-03-03T00:00:00+03:00', 'modals.new-time-entry.afterCurrentDayError'],
  ])('knows the day of the account: %s', async (date, error) => {
    const vm = open();
    picked = date;
    await vm.changeLoggedAt();
    expect(vm.errors().loggedAt).toBe(error);
  });

  it('gives a refused entry back as it was entered, with the same identity', () => {
    const refused = new TimeEntryCreateAsyncAction().initializeFromTimeEntry({
      ...{ issueSequentialId: 7, issueTitle: 'Pump', comment: 'Two\nlines' },
      ...{ formattedSpentTime: '0:45', loggedAt: '2026/03/09 10:05' },
      customParameters: [
        { code: 'kind', name: 'kind', field_type: 'ftstring', value: 'Work' },
        { code: 'gone', name: 'gone', field_type: 'ftstring', value: 'x' },
      ],
    });
    vi.advanceTimersByTime(60_000);
    const vm = open(refused);
    expect(vm.timeValue()).toEqual({ hours: undefined, minutes: 45 });
    expect(vm.errors().loggedAt).toBe('modals.new-time-entry.afterCurrentDayError');

    const { id, createdAt, issueTitle, comment, formattedSpentTime, loggedAt } = refused;
    expect(vm.prepareAsyncAction()).toMatchObject({
      ...{ id, createdAt, issueTitle, comment, formattedSpentTime, loggedAt, state: 'queued' },
      customParameters: [
        { code: 'kind', value: 'Work' },
        { code: 'road', value: null },
      ],
    });
  });
});
