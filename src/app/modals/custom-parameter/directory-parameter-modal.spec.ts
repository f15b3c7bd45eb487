import { TestBed } from '@angular/core/testing';
import type { CanDismiss } from '@app/core/ui/modal-pages';
import { asReading } from '@app/core/records/reading';
import { DirectoriesRepository } from '@app/data/repositories/directories.repository';
import { ServerAndCopiesFake } from '@app/data/repositories/server-and-copies.fake';
import { PickersController } from '@app/modals/pickers/pickers.controller';
import type { TreeLevelRequest } from '@app/modals/tree-select/tree-level';
import type { TreeCollectionItem, TreePage } from '@app/models/tree-page';
import type { CustomParameter } from '@kit/custom-parameters/custom-parameter';
import { DirectoryParameterModal } from './directory-parameter-modal';
import { VoidValueAlert } from './void-value-alert';

type Choice = TreeCollectionItem | TreeCollectionItem[];

interface PickerInputs {
  loadCollection: (request: TreeLevelRequest) => Promise<TreePage | undefined>;
  selected?: TreeCollectionItem;
  selectedItems?: TreeCollectionItem[];
}

const entry = (id: number, title: string, path: number[], more: Partial<TreeCollectionItem> = {}) => ({
  ...{ value: String(id), code: `c${id}`, title, type: 'item' as string },
  fullpath: [...path, id].map((step) => ({ id: step })),
  ...more,
});
const PARTS = entry(1, 'Parts', [], { type: 'group' });
const [BOLT, NUT] = [entry(2, 'Steel bolt', [1]), entry(3, 'Nut', [1])];
const BLANK = { value: '', code: '', title: 'defaults.not-mentioned-brackets', type: 'item' };

describe('DirectoryParameterModal', () => {
  const alerts = vi.fn(() => Promise.resolve());
  let world: ServerAndCopiesFake;
  /** What the agent does in the picker, which stays open when it refuses the answer. */
  let act: (picker: PickerInputs) => Promise<Choice | undefined>;

  beforeEach(async () => {
    alerts.mockClear();
    world = new ServerAndCopiesFake();
    const open = async (inputs: PickerInputs, canDismiss: CanDismiss<Choice>) => {
      const answer = await act(inputs);
      return answer && (await canDismiss(answer)) ? answer : undefined;
    };
    world.providers.push(
      { provide: PickersController, useValue: { chooseFromTree: open, chooseSeveralFromTree: open } },
      { provide: VoidValueAlert, useValue: { show: alerts } },
    );
    await world.start();
  });

  const open = (parameter: Partial<CustomParameter> = {}) =>
    TestBed.inject(DirectoryParameterModal).open({
      ...{ code: 'part', name: 'Part', directory_code: 'parts', field_type: 'ftselect_directory' },
      ...{ required: false, editable: true, value: null },
      ...parameter,
    });

  it('keeps what was seen online, also when the agent goes back, and shows its levels offline', async () => {
    world.answer = {
      collection: [PARTS, entry(9, 'Nameless', [], { code: '' })],
      page: 1,
      is_last_page: true,
    };
    act = async ({ loadCollection }) => {
      await loadCollection({ page: 1 });
      world.answer = { collection: [BOLT, NUT], page: 1, is_last_page: true };
      await loadCollection({ parent_id: '1', parent_type: 'group', page: 1 });
      return undefined;
    };
    expect(await open()).toBeNull();
    expect(world.requests).toMatchObject([
      { path: 'directories/parts', params: { page: 1, include_blank: 'true' } },
      { path: 'directories/parts', params: { parent_id: '1', include_blank: 'true' } },
    ]);

    const stored = () => TestBed.inject(DirectoriesRepository).getCollection('parts', {}, []);
    await vi.waitFor(async () => expect((await world.offline(stored)).value?.collection).toHaveLength(1));

    const titles: (string[] | undefined)[] = [];
    act = async ({ loadCollection }) => {
      for (const request of [{}, { parent_id: '1' }, { search: 'BOLT' }]) {
        const { value: level } = asReading(await loadCollection({ ...request, page: 1 }));
        titles.push(level?.collection.map(({ title }) => title));
      }
      return undefined;
    };
    await world.offline(() => open());
    expect(titles).toEqual([[BLANK.title, 'Parts'], ['Steel bolt', 'Nut'], ['Steel bolt']]);

    // An empty level would say that there is nothing to choose.
    world.isFailing = true;
    await open();
    expect(titles.slice(3)).toEqual([undefined, undefined, undefined]);
  });

  it('answers codes with their titles, and no value for the blank entry', async () => {
    act = async () => BOLT as TreeCollectionItem;
    expect(await open()).toEqual({ value: 'c2', valueNames: { c2: 'Steel bolt' } });
    act = async () => BLANK as TreeCollectionItem;
    expect(await open()).toEqual({ value: '', valueNames: {} });
    act = async ({ selectedItems }) => [...selectedItems!, BOLT as TreeCollectionItem];
    const several = {
      field_type: 'ftmultiselect_directory',
      value: ['c3', ''],
      value_names: { c3: 'Nut' },
    } as const;
    expect(await open(several)).toEqual({ value: ['c3', 'c2'], valueNames: { c3: 'Nut', c2: 'Steel bolt' } });
    expect(alerts).not.toHaveBeenCalled();
  });

  it('insists on a required value, yet lets the agent go back', async () => {
    act = async () => BLANK as TreeCollectionItem;
    expect(await open({ required: true })).toBeNull();
    act = async () => [];
    expect(await open({ required: true, field_type: 'ftmultiselect_directory' })).toBeNull();
    expect(alerts).toHaveBeenCalledTimes(2);
    act = async () => undefined;
    await open({ required: true });
    expect(alerts).toHaveBeenCalledTimes(2);
  });
});
