import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { ActionsPopoverController } from '@app/components/actions-popover/actions-popover.controller';
import { SignatureViewer } from '@app/components/async-actions/signature-viewer';
import { AsyncActionState } from '@app/models/offline-actions/async-action.base';
import { IssueParameterEditAsyncAction } from '@app/models/offline-actions/issue-parameter-edit.async-action';
import { AsyncActionsQueue } from '@app/services/offline-actions/async-actions.queue';
import { AsyncActionsRetryService } from '@app/services/offline-actions/async-actions-retry.service';
import type { CustomParameter } from '@kit/custom-parameters/custom-parameter';
import { KitServicesFake } from '@kit/testing/kit-services.fake';
import { provideTranslateService } from '@ngx-translate/core';
import { BehaviorSubject } from 'rxjs';
import { CustomParameterEditors } from './custom-parameter-editors';
import { CustomParametersListComponent } from './custom-parameters-list.component';

const parameter = (code: string, more: Partial<CustomParameter> = {}): CustomParameter => ({
  ...{ code, name: code, field_type: 'ftstring', required: false, editable: true, value: `old ${code}` },
  ...more,
});

describe('CustomParametersListComponent', () => {
  const edit = vi.fn(({ code }: CustomParameter) => Promise.resolve({ [code]: 'new' }));
  const viewSignature = vi.fn();
  let changes: unknown[];
  let fixture: ComponentFixture<CustomParametersListComponent>;

  beforeEach(async () => {
    const { DirectoryParameterModal } =
      await import('@app/modals/custom-parameter/directory-parameter-modal');
    changes = [];
    edit.mockClear();
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService(),
        new KitServicesFake().provide(),
        { provide: ActionsPopoverController, useValue: {} },
        { provide: AsyncActionsQueue, useValue: {} },
        { provide: AsyncActionsRetryService, useValue: {} },
        { provide: CustomParameterEditors, useValue: { edit } },
        {
          provide: DirectoryParameterModal,
          useValue: { open: () => Promise.resolve({ value: '', valueNames: {} }) },
        },
        { provide: SignatureViewer, useValue: { open: viewSignature } },
      ],
    });
    fixture = TestBed.createComponent(CustomParametersListComponent);
    fixture.componentRef.setInput('canUpdateParameters', true);
    fixture.componentInstance.parameterChanged.subscribe((change) => changes.push(change));
    fixture.componentInstance.directoryParameterChanged.subscribe((change) => changes.push(change));
  });

  async function show(inputs: Record<string, unknown>): Promise<void> {
    for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
    await fixture.whenStable();
  }
  const rows = () => [
    ...(fixture.nativeElement as HTMLElement).querySelectorAll<HTMLElement>('app-custom-parameter-item'),
  ];
  const tap = async (row: number, selector = 'lib-select-field') => {
    rows()[row].querySelector<HTMLElement>(selector)!.click();
    await fixture.whenStable();
  };

  it('hands on what the editors answer, for parameters that may be changed', async () => {
    const directory = { field_type: 'ftselect_directory', value: 'a', value_names: { a: 'A' } } as const;
    await show({
      parameters: [parameter('x'), parameter('fixed', { editable: false }), parameter('d', directory)],
    });
    for (const row of [0, 1, 2]) await tap(row);
    const directoryChange = {
      code: 'd',
      value: '',
      valueNames: {},
      oldValue: 'a',
      oldValueNames: { a: 'A' },
    };
    expect(changes).toEqual([{ x: 'new' }, directoryChange]);
    await show({ canUpdateParameters: false });
    await tap(0);
    expect([changes.length, rows().map((row) => row.querySelectorAll('.change').length)]).toEqual([
      2,
      [0, 0, 0],
    ]);
  });

  it('shows the new value while it waits to be sent, and leaves it alone until it is', async () => {
    const action = new IssueParameterEditAsyncAction().initializeFromParameter({
      ...{ code: 'x', name: 'x', value: 'new x', oldValue: 'old x', fieldType: 'ftstring' },
      ...{ issueSequentialId: 1, issueTitle: 'Ticket' },
    });
    const action$ = new BehaviorSubject(action);
    await show({ parameters: [parameter('x'), parameter('y')], asyncActions: [action$] });
    const seen = () =>
      rows().map((row) => [
        row.querySelector('lib-value-presenter')!.textContent.trim(),
        row.querySelector('[data-state]')?.getAttribute('data-state'),
      ]);
    expect(seen()).toEqual([
      ['new x', 'queued'],
      ['old y', undefined],
    ]);
    await tap(0);
    expect(edit).not.toHaveBeenCalled();

    action$.next(action.with({ state: AsyncActionState.ERROR }));
    await fixture.whenStable();
    expect(seen()[0]).toEqual(['new x', 'error']);
    action$.next(action.with({ state: AsyncActionState.SUCCESS }));
    await show({ asyncActions: [action$].slice(), parameters: [parameter('x', { value: 'served x' })] });
    expect(seen()[0][1]).toBeUndefined();
    await show({ asyncActions: [] });
    expect(seen()).toEqual([['served x', undefined]]);
    await tap(0);
    expect(changes).toEqual([{ x: 'new' }]);
  });

  it('shows a signature large at a tap on it, also one that may not be changed', async () => {
    const signature = parameter('s', { field_type: 'ftsignature', value: 'data:,', editable: false });
    await show({ parameters: [signature] });
    await tap(0, 'img');
    expect(viewSignature).toHaveBeenCalledWith(signature);
    expect(edit).not.toHaveBeenCalled();
  });
});
