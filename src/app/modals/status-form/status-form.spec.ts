import { TestBed } from '@angular/core/testing';
import type { IssueStatus } from '@app/models/issue-status';
import { issueFake } from '@app/models/issue.fake';
import { ServerAndCopiesFake } from '@app/data/repositories/server-and-copies.fake';
import { KIT_BINDINGS } from '@app/kit-bindings';
import { FormParameters } from '@app/modals/form-parameters/form-parameters';
import { SqlService } from '@app/core/database/sql.service';
import { DbService } from '@app/core/database/db.service';
import { FileDataReader } from '@app/core/http/file-data.reader';
import { FilesManagerService } from '@app/services/files/files-manager.service';
import { AsyncActionState } from '@app/models/offline-actions/async-action.base';
import {
  IssueStatusChangeAsyncAction,
  type StatusChangeErrors,
} from '@app/models/offline-actions/issue-status-change.async-action';
import { AsyncActionsQueue } from '@app/services/offline-actions/async-actions.queue';
import { PermissionsService } from '@app/services/permissions/permissions.service';
import { DeviceFiles } from '@device/files/device-files';
import { DeviceFilesFake } from '@device/files/device-files.fake';
import { AsyncUploadQueue } from '@kit/attachments/async-upload-queue';
import { fakeFile } from '@kit/attachments/upload-server.fake';
import type { CustomParameter } from '@kit/custom-parameters/custom-parameter';
import { StatusFormNormalizers } from './status-form-normalizers';
import { type StatusFormDemands, StatusFormValidations } from './status-form-validations';
import { type StatusFormValues, StatusFormViewModel } from './status-form.view-model';

const issue = issueFake(7);
const status = { id: 50, sequential_id: 5, code: 'completed', name: 'Done' } as IssueStatus;
const demands: StatusFormDemands = {
  ...{ status, assigneeRequired: false, timeEntryRequired: false, attachmentsRequired: false },
  ...{ showAssigneeWidget: true, showTimeEntryWidget: true, showAttachmentsWidget: true },
};
const timeEntry = {
  ...{ formatted_spent_time: '1:5', logged_at: '2026/03/01 10:00', comment: '' },
  custom_parameters: { kind: 'Work' },
};
const parameter = (
  field_type: CustomParameter['field_type'],
  value: unknown,
  required = false,
): CustomParameter => ({ code: field_type, name: field_type, field_type, value, required, editable: false });

const photo = (name: string) => fakeFile(name, { optimizedBlob: new Blob([name]) });
const nobody = { id: '', name: 'modals.employees.without-assignee' } as const;

describe('Status form', () => {
  let phone: ServerAndCopiesFake;
  let form: StatusFormViewModel;
  let validations: StatusFormValidations;

  /** The app as it opens, on what is stored. */
  const start = async () => {
    await phone.start();
    TestBed.inject(DbService).saveAccountSettings({ timezone: 'Asia/Vladivostok' });
    await TestBed.inject(FilesManagerService).initialize();
    form = TestBed.inject(StatusFormViewModel);
    validations = TestBed.inject(StatusFormValidations);
    validations.init(demands);
  };
  const submit = () =>
    TestBed.inject(StatusFormNormalizers).normalizedParams(issue, status, 'mobile_card', form);

  beforeEach(async () => {
    phone = new ServerAndCopiesFake();
    phone.providers.push(
      KIT_BINDINGS,
      { provide: DeviceFiles, useValue: new DeviceFilesFake() },
      { provide: PermissionsService, useValue: { hasPermission: () => true } },
      ...[AsyncUploadQueue, FormParameters, StatusFormValidations, StatusFormViewModel],
    );
    await start();
  });

  it.each<[string, Partial<StatusFormValues>, object]>([
    ['no change of the responsible', {}, { assignee: undefined, group: undefined, comment: '' }],
    ['a group alone', { assigneeAndGroup: { group: { id: 3 } } }, { assignee: { id: '' }, group: { id: 3 } }],
    [
      'an employee without a group',
      { assigneeAndGroup: { assignee: { id: 4 }, group: null } },
      { assignee: { id: 4 }, group: { id: '' } },
    ],
    ['nobody', { assigneeAndGroup: { assignee: nobody } }, { assignee: nobody, group: { id: '' } }],
    ['lines', { comment: 'One\nTwo' }, { comment: 'One<br>Two' }],
    [
      "a delay, in the account's zone",
      { delayTo: '2026-03-01T23:30:00+03:00' },
      { delayTo: { date: '2026-03-02', hour: '06', minute: '30' } },
    ],
    ['a time entry', { timeEntry }, { timeEntry }],
  ])('sends %s, and shows it again', async (_, values, expected) => {
    form.change(values);
    const sent = await submit();
    const fields = Object.keys(expected) as (keyof typeof sent)[];
    expect(Object.fromEntries(fields.map((field) => [field, sent[field]]))).toEqual(expected);

    form.initFromAsyncAction(new IssueStatusChangeAsyncAction().initializeFromStatusForm(sent), issue, []);
    expect(await submit()).toEqual(sent);
  });

  it('shows, when it is corrected, what a colleague has changed meanwhile too', async () => {
    form.initFromIssue(issue, [parameter('ftmultiselect', ['a']), parameter('ftstring', 'x')]);
    TestBed.inject(FormParameters).change('ftmultiselect', { value: ['a', 'b'] });
    const refused = new IssueStatusChangeAsyncAction().initializeFromStatusForm(await submit());
    form.initFromAsyncAction(refused, issue, [
      parameter('ftmultiselect', ['a', 'c']),
      parameter('ftstring', 'y'),
    ]);
    expect(await submit()).toMatchObject({
      customParameters: { ftmultiselect: ['a', 'c', 'b'], ftstring: 'y' },
      openedParameters: { ftmultiselect: ['a', 'c'], ftstring: 'y' },
    });
  });

  it('gives everything back after a restart, also what the agent emptied, and copies no file twice', async () => {
    const parameters = [
      parameter('ftstring', 'of the ticket'),
      parameter('ftcheckbox', true),
      parameter('ftmultiselect', ['a']),
      parameter('ftselect', 'b'),
    ];
    form.initFromIssue(issue, parameters);
    const entered = { ftstring: '', ftcheckbox: false, ftmultiselect: [], ftselect: null };
    for (const [code, value] of Object.entries(entered)) {
      TestBed.inject(FormParameters).change(code, { value });
    }
    form.change({ comment: 'One\nTwo', isPublic: true, timeEntry, assigneeAndGroup: { assignee: nobody } });
    form.queue.pushInitialItems([photo('image.jpg'), photo('image.jpg')]);
    const sent = await submit();
    expect(sent.customParameters).toEqual({ ...entered, ftselect: '' });

    const [uploaded, waiting] = sent.attachments;
    const refused = new IssueStatusChangeAsyncAction().initializeFromStatusForm(sent).with({
      state: AsyncActionState.ERROR,
      attachments: [{ ...uploaded, id: 9 }, waiting],
    });
    TestBed.inject(AsyncActionsQueue).add(refused);
    await TestBed.inject(SqlService).transaction(() => Promise.resolve());
    await TestBed.inject(DeviceFiles).delete(uploaded.file!.localURL!);
    await start();
    await TestBed.inject(AsyncActionsQueue).initialize();
    const [stored] = TestBed.inject(AsyncActionsQueue).actionsList;
    form.initFromAsyncAction(stored.value as IssueStatusChangeAsyncAction, issue, parameters);
    form.change({ isPublic: false });
    form.queue.pushInitialItems([photo('more.jpg')]);

    const { attachments, ...corrected } = await submit();
    expect(corrected).toEqual({ ...sent, attachments: undefined, isPublic: false });
    expect(attachments.map(({ id, fileName, isPublic }) => [id ?? null, fileName, isPublic])).toEqual([
      [9, uploaded.fileName, false],
      [null, waiting.fileName, false],
      [null, expect.stringContaining('_more.jpg'), false],
    ]);
    const { file } = attachments[2];
    expect((await TestBed.inject(FileDataReader).read(file!)).size).toBeGreaterThan(0);
  });

  it.each<[string, Partial<StatusFormDemands>, Partial<StatusFormValues>, object]>([
    [
      'a comment of blanks',
      { status: { ...status, comment_required: true } },
      { comment: ' \n' },
      { comment: 'validations.cant-be-empty' },
    ],
    [
      'no date for a delay',
      { status: { ...status, code: 'delayed' } },
      {},
      { delayTo: 'validations.cant-be-empty' },
    ],
    [
      'no time',
      { timeEntryRequired: true },
      {},
      { timeEntry: 'modals.status-form.validations.time-entry-empty-error' },
    ],
    [
      'no responsible',
      { assigneeRequired: true },
      {},
      { assigneeAndGroup: 'modals.status-form.validations.empty-assignee-error' },
    ],
    ['nobody as responsible', { assigneeRequired: true }, { assigneeAndGroup: { assignee: nobody } }, {}],
    [
      'no file',
      { attachmentsRequired: true },
      {},
      { attachments: 'modals.status-form.validations.attachments-empty-error' },
    ],
  ])('judges %s', (_, demanded, values, expected) => {
    validations.init({ ...demands, ...demanded });
    form.change(values);
    expect(validations.validateForm(form.values(), form.queue)).toBe(!Object.keys(expected).length);
    const errors = Object.entries(validations.errors()).filter(([, error]) => error);
    expect(Object.fromEntries(errors)).toEqual(expected);
    expect(validations.baseError()).toBe('');
  });

  it('says what is missing where the form has no field for it', () => {
    validations.init({ ...demands, timeEntryRequired: true, showTimeEntryWidget: false });
    expect(validations.validateForm(form.values(), form.queue)).toBe(false);
    expect(validations.baseError()).toBe('modals.status-form.validations.time-entry-empty-error');
  });

  it.each<[StatusChangeErrors, object]>([
    [{ base: ['No', 'way'], delay_to: ['Past'] }, { base: 'No\nway' }],
    [{ delay_to: ['Past'] }, { base: '', delayTo: 'Past' }],
    [{ custom_parameters: { ftstring: ['Short'] } }, { base: '', ftstring: 'Short' }],
    [
      {
        validation_triggers_errors: {
          field_errors: {
            ...{ base: ['Look'], assignee_id: ['Who?'], comment: ['Why?'] },
            custom_parameters: { ftstring: ['Short'], other: ['Missing'] },
          },
        },
      },
      { base: 'Look\nother: Missing', assigneeAndGroup: 'Who?', comment: 'Why?', ftstring: 'Short' },
    ],
  ])("shows the server's words: %j", (errors, expected) => {
    form.initFromIssue(issue, [parameter('ftstring', '')]);
    validations.init({ ...demands, status: { ...status, code: 'delayed' } });
    validations.handleResponseErrors(errors);
    const { ftstring } = TestBed.inject(FormParameters).errors();
    expect({ base: validations.baseError(), ftstring, ...validations.errors() }).toMatchObject(expected);
  });
});
