import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap } from '@angular/router';
import { ActionsPopoverController } from '@app/components/actions-popover/actions-popover.controller';
import type { PopoverAction } from '@app/components/actions-popover/popover-action';
import { QueuedActionMenu } from '@app/components/actions-popover/queued-action-menu';
import { SignedInSession } from '@app/core/session/signed-in-session';
import { ModalPages } from '@app/core/ui/modal-pages';
import { ServerAndCopiesFake } from '@app/data/repositories/server-and-copies.fake';
import type { CheckListItem } from '@app/models/check-list-item';
import { issueFake } from '@app/models/issue.fake';
import { AsyncActionState } from '@app/models/offline-actions/async-action.base';
import { check } from '@app/models/offline-actions/async-actions.fake';
import type { ChecklistItemCheckAsyncAction } from '@app/models/offline-actions/checklist-item-check.async-action';
import { AsyncActionsQueue } from '@app/services/offline-actions/async-actions.queue';
import { PermissionsService } from '@app/services/permissions/permissions.service';
import { BehaviorSubject } from 'rxjs';
import { CheckListItemActionsService } from './check-list-item-actions.service';
import { CheckListPageViewModel } from './check-list-page.view-model';
import { CheckPointUseCase } from './check-point.use-case';
import { ExpandedHeaders } from './expanded-headers';
import { parametersState, quantityParameterValue } from './point-parameters';

const { QUEUED, IN_PROGRESS, PAUSED, ERROR } = AsyncActionState;
const TICKET = { number: 7, status: '', points: [] };

const item = (id: number, more: Partial<CheckListItem> = {}): CheckListItem => ({
  ...{ id, issue_sequential_id: 7, position: id, name: `Item ${id}`, item_type: 'point' as const },
  ...{ checked: false, children: [] },
  ...more,
});
const header = (id: number, children: CheckListItem[]) => item(id, { item_type: 'header', children });
const waiting = (state: AsyncActionState, more: Partial<ChecklistItemCheckAsyncAction> = {}) =>
  check(TICKET).with({ state, ...more });

type Effect = 'added' | 'removed' | 'asked' | 'explained' | 'unchecked' | 'none';

describe('The check list of a ticket', () => {
  let world: ServerAndCopiesFake;
  let permissions: string[];
  let params: Record<string, string>;
  let menu: string[];
  let effects: Effect[];
  let queued$: BehaviorSubject<unknown[]>;

  const note = (effect: Effect) => () => {
    effects.push(effect);
    return Promise.resolve();
  };

  beforeEach(() => {
    [world, menu, effects, params] = [new ServerAndCopiesFake(), [], [], { id: '7' }];
    queued$ = new BehaviorSubject<unknown[]>([]);
    permissions = ['perform_check_list', 'update_check_list', 'create_check_list'];
    const open = (_: Event, actions: PopoverAction[]) => menu.push(...actions.map(({ title }) => title));
    world.providers.push(
      ...[CheckListItemActionsService, CheckListPageViewModel, CheckPointUseCase, QueuedActionMenu],
      { provide: ActivatedRoute, useFactory: () => ({ snapshot: { paramMap: convertToParamMap(params) } }) },
      { provide: ActionsPopoverController, useValue: { open } },
      {
        provide: AsyncActionsQueue,
        useValue: { filterActionsByType: () => queued$, add: note('added'), remove: note('removed') },
      },
      {
        provide: PermissionsService,
        useValue: { hasPermission: (action: string) => permissions.includes(action) },
      },
      { provide: ModalPages, useValue: { open: () => Promise.resolve(undefined) } },
    );
  });

  async function open(): Promise<CheckListPageViewModel> {
    await world.start();
    const vm = TestBed.inject(CheckListPageViewModel);
    world.answer = issueFake(7, { check_list_progress: { totalCount: 9, checkedCount: 2, failedCount: 1 } });
    expect(await vm.init()).toBe(true);
    return vm;
  }

  it('tells the progress that the ticket knows until the list is there, and when it does not come', async () => {
    const vm = await open();
    expect(vm.checkListProgress()).toEqual({ total: 9, checked: 2, failed: 1 });
    world.isFailing = true;
    await vm.getCheckList();
    expect([vm.hasFailed(), vm.isEmpty(), vm.checkListProgress().total]).toEqual([true, false, 9]);
    world.isFailing = false;
    world.answer = [header(1, [item(2, { checked: true }), item(3)])];
    await vm.getCheckList();
    expect([vm.hasFailed(), vm.checkListProgress()]).toEqual([false, { total: 2, checked: 1, failed: 0 }]);
  });

  it.each<[string, Effect, Partial<CheckListItem>, ChecklistItemCheckAsyncAction?]>([
    ['an open point', 'added', {}],
    ['a point that waits without values', 'removed', {}, waiting(QUEUED, { completionOptionId: 4 })],
    ['a point that waits with a value', 'asked', {}, waiting(QUEUED, { quantity: '2' })],
    ['a point that is being sent', 'asked', {}, waiting(IN_PROGRESS)],
    ['a point whose photo got stuck', 'asked', {}, waiting(PAUSED)],
    ['a point that was refused, though it is checked', 'explained', { checked: true }, waiting(ERROR)],
    ['a checked point', 'unchecked', { checked: true }],
    [
      'a point that asks for values',
      'none',
      { text_parameter: { id: 1, paramType: 'text', required: true } },
    ],
    [
      'a point whose result nobody chose',
      'none',
      { completion_options: [{ id: 4, kind: 'failed', label: '' }] },
    ],
  ])('answers a tap on %s: %s', async (_, effect, more, action) => {
    const vm = await open();
    vi.spyOn(vm, 'uncheckCheckListItem').mockImplementation(note('unchecked'));
    const useCase = TestBed.inject(CheckPointUseCase);
    useCase.actionInError$.subscribe(note('explained'));

    await useCase.performItem(item(3, more), action);
    if (useCase.isHasActiveActionAlertOpen()) effects.push('asked');
    expect(effects).toEqual(effect === 'none' ? [] : [effect]);

    permissions = [];
    await vm.init();
    effects.length = 0;
    await useCase.performItem(item(3, more), action);
    expect(effects).toEqual([]);
  });

  const [EDIT, DUPLICATE, DELETE] = ['button.edit', 'button.duplicate', 'button.delete'];
  const [RESEND, CANCEL] = ['resend', 'cancel-sending'].map((o) => `pages.async-actions.action-options.${o}`);

  it.each<[string, string[], CheckListItem, ChecklistItemCheckAsyncAction?, string?]>([
    ['an open point', [EDIT, DUPLICATE, DELETE], item(3)],
    ['a checked point', [DUPLICATE, DELETE], item(3, { checked: true })],
    ['a point that waits', [DUPLICATE, CANCEL], item(3), waiting(QUEUED)],
    ['a point that was refused', [DUPLICATE, RESEND, CANCEL], item(3), waiting(ERROR)],
    ['a header', [DELETE], header(1, [item(3)])],
    ['a header above a point that waits', [], header(1, [item(3)]), waiting(QUEUED)],
    ['a refused point on the way to a status', [RESEND, CANCEL], item(3), waiting(ERROR), '12'],
    ['an open point on the way to a status', [], item(3), undefined, '12'],
  ])('offers for %s: %j', async (_, options, held, action, statusId) => {
    if (statusId) params = { ...params, statusId };
    await open();
    await TestBed.inject(CheckListItemActionsService).showActionsPopup(new Event('press'), held, action);
    expect(menu).toEqual(options);
  });

  it('is loaded again when a failed check is taken back, whose point somebody may have deleted', async () => {
    const vm = await open();
    world.answer = [item(3), item(4)];
    await vm.getCheckList();
    queued$.next([new BehaviorSubject(waiting(ERROR, { itemId: 4 }))]);
    world.answer = [item(3)];
    queued$.next([]);
    await vi.waitFor(() => expect(vm.items().map(({ id }) => id)).toEqual([3]));

    const asked = world.requests.length;
    queued$.next([new BehaviorSubject(waiting(ERROR))]);
    TestBed.inject(SignedInSession).renew();
    queued$.next([]);
    expect(world.requests).toHaveLength(asked);
  });

  it('is loaded again when a point turns out to be another than the agent saw, at most every ten seconds', async () => {
    const vm = await open();
    const load = vi.spyOn(vm, 'getCheckList').mockResolvedValue(true);
    vi.useFakeTimers();
    try {
      for (const seconds of [0, 3, 9]) {
        vi.advanceTimersByTime(seconds * 1000);
        const refused = waiting(ERROR, { errorCode: 'state_mismatch' });
        queued$.next([...queued$.value, new BehaviorSubject(refused)]);
      }
    } finally {
      vi.useRealTimers();
    }
    expect(load).toHaveBeenCalledTimes(2);
  });

  it('opens all its headers, and closes them when one is open', () => {
    const expandedHeaders = TestBed.inject(ExpandedHeaders);
    const list = [header(1, [header(2, [item(3)])])];
    const states: unknown[] = [];
    expandedHeaders.headersIsExpandedState$.subscribe((state) => states.push(state));
    expandedHeaders.toggleAll(list);
    expandedHeaders.toggleHeaderMinimizedState(1);
    expandedHeaders.toggleAll(list);
    expect(states).toEqual([{}, { 1: true, 2: true }, { 1: false, 2: true }, { 1: false, 2: false }]);
  });
});

describe('The values of a point', () => {
  it.each([
    [0.125, '0.13'],
    ['2.50', '2.5'],
    [7, '7'],
    [1.005, '1'],
    ['', null],
    [null, null],
  ])('write %o as %o', (value, text) => expect(quantityParameterValue(value)).toBe(text));

  it('are those of a check that waits, also where it has none', () => {
    const point = item(3, {
      quantity_parameter: { id: 1, paramType: 'quantity', required: true, value: 5 },
      files_parameter: { id: 2, paramType: 'files', required: false, value: [] },
    });
    const shown = (action?: ChecklistItemCheckAsyncAction) =>
      parametersState(point, action).map(({ type, filled, text }) => [type, filled, text]);
    expect(shown()).toEqual([
      ['files', false, null],
      ['quantity', true, '5'],
    ]);
    expect(shown(waiting(QUEUED, { files: [{ fileName: 'a' }] as never }))).toEqual([
      ['files', true, null],
      ['quantity', false, null],
    ]);
  });
});
