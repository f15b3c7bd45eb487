import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import texts from '../../../texts/offline-actions.json';
import type { AsyncAction } from '@app/models/offline-actions/async-action';
import { check, comment, statusChange, timeEntry } from '@app/models/offline-actions/async-actions.fake';
import type { StatusChangeErrors } from '@app/models/offline-actions/issue-status-change.async-action';
import { AsyncActionsQueue } from './async-actions.queue';
import { AsyncActionsRetryService } from './async-actions-retry.service';
import { ErrorsAlertService } from './errors-alert.service';

describe('ErrorsAlertService', () => {
  const ticket = { number: 7, status: 'opened', points: [] };
  const done: string[] = [];

  beforeEach(() => {
    const instant = (key: string) => (texts as Record<string, { en: string } | undefined>)[key]?.en ?? key;
    TestBed.configureTestingModule({
      providers: [
        { provide: TranslateService, useValue: { instant } },
        { provide: AsyncActionsQueue, useValue: { remove: () => Promise.resolve(done.push('removed')) } },
        {
          provide: AsyncActionsRetryService,
          useValue: { handleRetry: () => Promise.resolve(done.push('retried')) },
        },
      ],
    });
  });

  const contentOf = (action: AsyncAction, errorCode: string) =>
    TestBed.inject(ErrorsAlertService).resolveErrorContent(action.with({ errorCode }));

  it.each<[AsyncAction, string, string, RegExp, string]>([
    [
      comment(ticket, '', []),
      'file_upload_error',
      'Comment publication error',
      /Delete the comment/,
      'retry',
    ],
    [check(ticket), 'file_upload_error', 'Error executing checklist item', /deleted or you do not/, 'retry'],
    [
      check(ticket).with({ errors: 'Fill it in' }),
      'checklist_item_check_validation_error',
      'Error executing checklist item',
      /^Fill it in$/,
      'retry',
    ],
    [
      check(ticket).with({ errors: '' }),
      'checklist_item_check_validation_error',
      'Error executing checklist item',
      /deleted or/,
      'retry',
    ],
    [statusChange(ticket, '', []), 'file_upload_error', 'File upload error', /uploading/, 'retry'],
    [statusChange(ticket, '', []), 'status_change_error', 'Unknown error', /unknown/, 'ok'],
    [timeEntry(ticket, ''), 'user_force_logged_out', 'Execution error', /not authorized/, 'retry'],
    [timeEntry(ticket, ''), 'of a later version', 'Unknown error', /unknown/, 'ok'],
  ])('%#: says what went wrong and what can be done', (action, errorCode, header, body, second) => {
    const content = contentOf(action, errorCode);
    expect(content).toMatchObject({ header, body: expect.stringMatching(body) });
    expect(content.buttons).toMatchObject([
      { text: 'button.delete', role: 'critic' },
      { text: `button.${second}` },
    ]);
  });

  it('does what its buttons say, also for an unknown error where there is no other way to try again', async () => {
    const unknown = statusChange(ticket, '', []).with({ errorCode: 'status_change_error' });
    const contents = [
      contentOf(check(ticket), 'files_removed'),
      TestBed.inject(ErrorsAlertService).resolveErrorContent(unknown, true),
    ];
    for (const { handler } of contents.flatMap(({ buttons }) => buttons)) await handler();
    expect(done).toEqual(['removed', 'retried', 'removed', 'retried']);
  });

  it.each<[StatusChangeErrors | undefined, string]>([
    [{ base: ['A', 'B'], delay_to: ['late'] }, 'A; B'],
    [{ delay_to: ['in the past'] }, 'Delayed until: in the past'],
    [
      {
        validation_triggers_errors: {
          form_error: ['F'],
          field_errors: { comment: ['empty'], base: ['X'], custom_parameters: { c1: ['bad'] } },
        },
      },
      'F; X; Comment: empty; c1: bad',
    ],
    [undefined, 'There is an error in the status change form. Open the form with errors?'],
  ])('%#: puts the errors of a status form into a line', (errors, line) => {
    const action = statusChange(ticket, '', []).with({ errors });
    expect(contentOf(action, 'status_change_validation_error').body).toBe(line);
  });
});
