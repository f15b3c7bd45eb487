import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { PickerFrameComponent } from '@app/components/picker-frame/picker-frame.component';
import { RelationFieldsRepository } from '@app/data/repositories/relation-fields.repository';
import type { EquipmentTreeNode } from '@app/models/client-relations';
import { ClientManager } from '@app/services/clients/client-manager';
import { KitServicesFake } from '@kit/testing/kit-services.fake';
import { provideTranslateService } from '@ngx-translate/core';
import { EquipmentTree, type NodeRow, toggled } from './equipment-tree';
import { EquipmentsHierarchyModalComponent } from './equipments-hierarchy-modal.component';

/** A house with a lift, in which there is a motor. */
const [HOUSE, LIFT, MOTOR, FAN] = [1, 2, 3, 4];
const node = (id: number, ancestors: number[], descendantIds: number[]): EquipmentTreeNode => ({
  ...{ id, displayName: `No ${id}`, isParent: descendantIds.length > 0, descendantIds },
  ancestors: [...ancestors, id].map((above) => ({ id: above, displayName: `No ${above}` })),
});
const house = node(HOUSE, [], [LIFT, MOTOR]);
const lift = node(LIFT, [HOUSE], [MOTOR]);
const motor = node(MOTOR, [HOUSE, LIFT], []);
const fan = node(FAN, [], []);

it.each([
  ['takes what stands above along', [FAN], motor, [FAN, HOUSE, LIFT, MOTOR]],
  ['drops what stands below', [HOUSE, FAN, LIFT, MOTOR], house, [FAN]],
  ['leaves what stands above', [HOUSE, LIFT, MOTOR], motor, [HOUSE, LIFT]],
])('a choice in the equipment tree %s', (_, before, tapped, after) => {
  expect(toggled(before, tapped)).toEqual(after);
});

it('asks again for a level that the phone stood in for', async () => {
  const asked: (number | undefined)[] = [];
  const tree = new EquipmentTree((_, parentId) => {
    asked.push(parentId);
    return Promise.resolve(parentId === LIFT ? { value: [motor], isCopy: true } : [lift, house]);
  });
  await tree.root.reload();
  const openAndFold = async (number: number) => {
    const row = () => tree.rows().find((other) => other.node?.id === number) as NodeRow<EquipmentTreeNode>;
    tree.toggle(row());
    await vi.waitFor(() => expect(tree.rows().some(({ node, depth }) => node && depth)).toBe(true));
    tree.toggle(row());
  };
  for (const number of [LIFT, LIFT, HOUSE, HOUSE]) await openAndFold(number);
  expect(asked).toEqual([undefined, LIFT, LIFT, HOUSE]);
});

describe('equipments-hierarchy', () => {
  let requests: object[];
  let askedFor: (readonly number[])[];
  let optionAnswers: ((params?: object) => void)[];

  async function open(inputs: Record<string, unknown>) {
    [requests, askedFor, optionAnswers] = [[], [], []];
    const getEquipmentTree = (params: { parent_id?: number }) => {
      requests.push(params);
      const collection = { [HOUSE]: [lift], [LIFT]: [motor] }[params.parent_id ?? 0] ?? [house, fan];
      return Promise.resolve({ collection, totalCount: 1, totalPages: 1 });
    };
    const getEquipmentsCollectionOption = (ids: readonly number[]) => {
      askedFor.push(ids);
      return new Promise((resolve) => optionAnswers.push(resolve));
    };
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService(),
        new KitServicesFake().provide(),
        { provide: RelationFieldsRepository, useValue: { getEquipmentTree } },
        { provide: ClientManager, useValue: { getEquipmentsCollectionOption } },
      ],
    });
    const fixture = TestBed.createComponent(EquipmentsHierarchyModalComponent);
    for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
    const host = fixture.nativeElement as HTMLElement;
    const settle = async () => {
      await new Promise((resolve) => setTimeout(resolve));
      await fixture.whenStable();
    };
    await settle();
    const frame = fixture.debugElement.query(By.directive(PickerFrameComponent));
    const tap = async (selector: string, index: number) => {
      host.querySelectorAll<HTMLElement>(selector)[index].click();
      await settle();
    };
    return {
      settle,
      rows: () => [...host.querySelectorAll('.text')].map(({ textContent }) => textContent.trim()),
      checked: () =>
        [...host.querySelectorAll('.entry')].map((row) => row.getAttribute('aria-checked') === 'true'),
      choose: (index: number) => tap('.entry', index),
      toggle: (index: number) => tap('button.toggle', index),
      search: async (text: string) => {
        (frame.componentInstance as PickerFrameComponent).search.emit(text);
        await settle();
      },
    };
  }

  it('opens level by level, each once, and searches the whole tree from two characters on', async () => {
    const collectionParams = { company_id: 5, page: 9 };
    const { toggle, search, rows } = await open({ collectionParams, isCollectionParamsFixed: true });
    await toggle(0);
    await toggle(1);
    expect(rows()).toEqual(['No 1', 'No 2', 'No 3', 'No 4']);
    await toggle(0);
    await toggle(0);
    await search('a');
    await search('ab');
    expect(requests).toEqual([
      { company_id: 5, page: 1 },
      { parent_id: HOUSE, company_id: 5, page: 1 },
      { parent_id: LIFT, company_id: 5, page: 1 },
      { company_id: 5, page: 1 },
      { search: 'ab', company_id: 5, page: 1 },
    ]);
  });

  it('counts a choice at once, and then offers what the server says for the latest one', async () => {
    const inputs = { collectionParams: { company_id: 5 }, useInitialParametersOnly: true };
    const { choose, checked, settle, search } = await open(inputs);
    await choose(0);
    await choose(1);
    expect([checked(), askedFor]).toEqual([
      [true, true],
      [[HOUSE], [HOUSE, FAN]],
    ]);
    optionAnswers[1]({ company_id: 7 });
    optionAnswers[0]({ company_id: 6 });
    await settle();
    expect(requests.slice(1)).toEqual([{ company_id: 7, page: 1 }]);

    await choose(0);
    await choose(1);
    optionAnswers[3]({ company_id: 8 });
    await settle();
    await search('');
    expect(requests.slice(2)).toEqual([
      { company_id: 8, page: 1 },
      { company_id: 5, page: 1 },
    ]);
  });

  it('keeps what must stay chosen', async () => {
    const inputs = { selected: [HOUSE], isUncheckBlocked: true, isCollectionParamsFixed: true };
    const { choose, checked } = await open(inputs);
    await choose(0);
    await choose(1);
    await choose(1);
    expect([checked(), askedFor]).toEqual([[true, false], []]);
  });
});
