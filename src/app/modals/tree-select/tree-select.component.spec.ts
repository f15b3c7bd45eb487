import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { PickerFrameComponent } from '@app/components/picker-frame/picker-frame.component';
import type { TreeCollectionItem, TreePage } from '@app/models/tree-page';
import { KitServicesFake } from '@kit/testing/kit-services.fake';
import { provideTranslateService } from '@ngx-translate/core';
import type { TreeLevelRequest } from './tree-level';
import { TreeSelectComponent } from './tree-select.component';

const item = (title: string, type = 'item', more: Partial<TreeCollectionItem> = {}): TreeCollectionItem => ({
  value: title.toLowerCase(),
  title,
  type,
  is_parent: type === 'group' ? 't' : 'f',
  ...more,
});
const [PUMPS, SPARES, BOLT] = [
  item('Pumps', 'group', { owner_id: 3 }),
  item('Spares', 'group'),
  item('Bolt'),
];
const page = (collection: TreeCollectionItem[], is_last_page = true): TreePage => ({
  collection,
  page: 1,
  is_last_page,
});

describe('tree-select', () => {
  let requests: TreeLevelRequest[];
  /** What the loader answers next; nothing for a failure. */
  let next: (TreePage | null)[];
  let answers: unknown[];
  let fixture: ComponentFixture<TreeSelectComponent>;

  beforeEach(() => {
    [requests, next, answers] = [[], [], []];
    TestBed.configureTestingModule({
      providers: [provideTranslateService(), new KitServicesFake().provide()],
    });
  });

  async function settle(): Promise<void> {
    await new Promise((resolve) => setTimeout(resolve));
    await fixture.whenStable();
  }

  function open(inputs: Record<string, unknown> = {}): Promise<void> {
    fixture = TestBed.createComponent(TreeSelectComponent);
    const modal = Object.assign(document.createElement('ion-modal'), {
      dismiss: (answer: unknown) => answers.push(answer),
    });
    modal.append(fixture.nativeElement as HTMLElement);
    const loadCollection = (request: TreeLevelRequest) => {
      requests.push(request);
      return Promise.resolve(next.shift());
    };
    for (const [name, value] of Object.entries({ loadCollection, ...inputs })) {
      fixture.componentRef.setInput(name, value);
    }
    return settle();
  }

  const host = () => fixture.nativeElement as HTMLElement;
  const frame = () =>
    fixture.debugElement.query(By.directive(PickerFrameComponent)).componentInstance as PickerFrameComponent;
  const texts = (selector: string) =>
    [...host().querySelectorAll(selector)].map(({ textContent }) => textContent.trim());
  const tap = (text: string, selector = 'button, lib-simple-button') => {
    const candidates = [...host().querySelectorAll<HTMLElement>(selector)];
    candidates.find(({ textContent }) => textContent.trim() === text)!.click();
    return settle();
  };
  const toggle = (index: number) => {
    host().querySelectorAll<HTMLElement>('button.toggle')[index].click();
    return settle();
  };

  it('loads a level when it is opened, then page by page, and keeps it', async () => {
    next = [page([PUMPS, BOLT]), page([item('Small')], false), null, page([item('Large')])];
    await open();
    await toggle(0);
    await tap('modals.association.show-more');
    expect(texts('.children .text')).toEqual(['Small']);
    await tap('button.retry');
    await toggle(0);
    await toggle(0);

    const parent = { parent_id: 'pumps', parent_type: 'group', owner_id: 3 };
    expect(requests).toEqual([
      { page: 1 },
      { ...parent, page: 1 },
      { ...parent, page: 2 },
      { ...parent, page: 2 },
    ]);
    expect(texts('.children .text')).toEqual(['Small', 'Large']);
    expect(texts('.more')).toEqual([]);
  });

  it('asks again for a level that could not be loaded when it is opened again', async () => {
    next = [page([PUMPS]), null, page([BOLT])];
    await open();
    await toggle(0);
    await toggle(0);
    await toggle(0);
    expect(texts('.children .text')).toEqual(['Bolt']);
  });

  it('searches the top level for two letters and more, and shows where the hits stand', async () => {
    const fullpath = [{ id: 1, name: 'Pumps' }, { id: 2, title: 'Spares' }, { id: 3 }];
    next = [page([BOLT]), page([BOLT]), page([item('Bolt', 'item', { fullpath })], false)];
    await open();
    for (const text of ['b', 'bo']) {
      frame().search.emit(text);
      await settle();
    }
    void frame().list().loadMore();
    expect(requests).toEqual([
      { page: 1 },
      { page: 1 },
      { search: 'bo', page: 1 },
      { search: 'bo', page: 2 },
    ]);
    expect(texts('path-presenter span')).toEqual(['Pumps', 'Spares']);
  });

  it('closes with the tapped entry; what can not be chosen opens', async () => {
    next = [page([PUMPS, item('5', 'item', { value: '5' }), item('Shelf', 'place')]), page([])];
    const isItemSelectable = ({ type }: TreeCollectionItem) => type === 'item';
    await open({ isItemSelectable, selected: { value: 5, type: 'item' } });
    expect(texts('[aria-pressed=true]')).toEqual(['5']);
    await tap('Pumps');
    await tap('Shelf');
    expect([requests.length, answers]).toEqual([2, []]);
    await tap('5');
    expect(answers).toMatchObject([{ value: '5' }]);
  });

  it('answers several in the order of choosing', async () => {
    next = [page([PUMPS, SPARES, BOLT])];
    await open({ multiple: true, selectedItems: [item('Gone'), BOLT] });
    for (const title of ['Pumps', 'Spares', 'Bolt', 'Pumps']) await tap(title);
    await tap('button.select');
    expect(answers).toEqual([[item('Gone'), SPARES]]);
  });
});
