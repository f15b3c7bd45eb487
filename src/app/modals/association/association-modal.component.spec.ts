import type { Type } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { PickerFrameComponent } from '@app/components/picker-frame/picker-frame.component';
import { NetworkService } from '@app/core/network/network.service';
import { ClientService } from '@app/services/clients/client.service';
import { KitServicesFake } from '@kit/testing/kit-services.fake';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import type { AssociationEntry, AssociationGroup, AssociationPageAnswer } from './association';
import { AssociationModalComponent } from './association-modal.component';
import { TwoLevelAssociationModalComponent } from './two-level-association-modal.component';
import { NEVER, of } from 'rxjs';

const NOT_SPECIFIED = 'Not specified';
const ANN: AssociationEntry = { id: 7, name: 'Ann' };
const BEN: AssociationEntry = { id: 8, name: 'Ben' };
const HEATING: AssociationGroup = { id: 5, name: 'Heating', items: [ANN, BEN] };
const NIGHT: AssociationGroup = { id: 6, name: 'Night shift' };

describe('association pickers', () => {
  let online: boolean;
  let toasts: number;
  let answers: unknown[];
  let requests: Record<string, unknown>[];
  let respond: (answer?: AssociationPageAnswer) => void;
  let fixture: ComponentFixture<unknown>;

  beforeEach(() => {
    [online, toasts, answers, requests] = [true, 0, [], []];
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService(),
        new KitServicesFake().provide(),
        {
          provide: ClientService,
          useValue: {
            getCollection: (_url: string, params: Record<string, unknown>) => {
              requests.push(params);
              return new Promise((resolve) => (respond = resolve));
            },
          },
        },
        {
          provide: NetworkService,
          useValue: {
            isConnected$: of(true),
            onReconnect$: NEVER,
            hasConnection: () => online,
            showNetworkToast: () => toasts++,
          },
        },
      ],
    });
    TestBed.inject(TranslateService).setTranslation('en', { 'defaults.not-mentioned': NOT_SPECIFIED });
    TestBed.inject(TranslateService).use('en');
  });

  function open(component: Type<unknown>, inputs: Record<string, unknown>): Promise<void> {
    fixture = TestBed.createComponent(component);
    const modal = Object.assign(document.createElement('ion-modal'), {
      dismiss: (answer: unknown) => answers.push(answer),
    });
    modal.append(fixture.nativeElement as HTMLElement);
    for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
    return settle();
  }

  /** After an answer has gone its way through the promises, and is drawn. */
  async function settle(): Promise<void> {
    await new Promise((resolve) => setTimeout(resolve));
    await fixture.whenStable();
  }

  function answer(collection: AssociationGroup[], isLastPage = true): Promise<void> {
    respond([collection, isLastPage]);
    return settle();
  }

  const host = () => fixture.nativeElement as HTMLElement;
  const frame = () =>
    fixture.debugElement.query(By.directive(PickerFrameComponent)).componentInstance as PickerFrameComponent;
  const texts = (selector: string) =>
    [...host().querySelectorAll(selector)].map(({ textContent }) => textContent.trim());
  const rows = () => texts('app-association-row .text');
  const search = (text: string) => {
    frame().search.emit(text);
    return settle();
  };
  const tap = (text: string) => {
    const rowsAndButtons = [...host().querySelectorAll<HTMLElement>('button, lib-simple-button')];
    rowsAndButtons.find(({ textContent }) => textContent.trim() === text)!.click();
    return settle();
  };

  describe('of entries', () => {
    it('asks for what the caller describes, and lets the caller have the last word', async () => {
      await open(AssociationModalComponent, {
        selectedItem: ANN,
        includeBlank: false,
        additionalOptions: { active: false, company_id: 3 },
      });
      expect(requests).toEqual([
        {
          ...{ search: '', page: 1, selected: [7], group: false, include_selected: true },
          ...{ include_blank: false, with_inactive: true, active: false, company_id: 3 },
        },
      ]);
    });

    it('answers the tapped entry as it came', async () => {
      await open(AssociationModalComponent, { selectedItem: { id: '8' } });
      await answer([ANN, BEN]);
      expect(texts('[aria-checked=true]')).toEqual(['Ben']);
      await tap('Ann');
      expect(answers[0]).toBe(ANN);
    });

    it('answers several in the order of choosing, first what was chosen before', async () => {
      const former = [{ id: '7' }, { id: 99 }];
      await open(AssociationModalComponent, { multiple: true, selectedItems: former });
      await answer([ANN, BEN]);
      await tap('Ben');
      await tap('Ann');
      await tap('Ann');
      await tap('button.select');
      expect(answers).toEqual([[{ id: 99 }, BEN, ANN]]);
      expect(former).toHaveLength(2);
    });

    it('goes on after a page that failed, and stops at the last one', async () => {
      await open(AssociationModalComponent, {});
      await answer([ANN], false);
      void frame().list().loadMore();
      respond(undefined);
      await settle();
      expect(rows()).toEqual(['Ann']);

      await tap('button.retry');
      await answer([BEN]);
      void frame().list().loadMore();
      expect(rows()).toEqual(['Ann', 'Ben']);
      expect(requests.map(({ page }) => page)).toEqual([1, 2, 2]);
    });

    it('shows the answer to the latest search only', async () => {
      await open(AssociationModalComponent, {});
      const respondFirst = respond;
      await search('be');
      await answer([BEN]);
      respondFirst([[ANN], true]);
      await settle();
      expect(rows()).toEqual(['Ben']);

      await search('ann');
      respond(undefined);
      await settle();
      expect(rows()).toEqual([]);
    });

    it('says that there is nothing only when the server said so', async () => {
      const isEmpty = () => !!host().querySelector('[data-testid=no-items]');
      await open(AssociationModalComponent, {});
      respond(undefined);
      await settle();
      expect(isEmpty()).toBe(false);
      await tap('button.retry');
      await answer([]);
      expect(isEmpty()).toBe(true);
    });

    it('shows large groups part by part', async () => {
      const items = Array.from({ length: 45 }, (_, id) => ({ id, name: `Agent ${id}` }));
      await open(AssociationModalComponent, { grouped: true, withGroupItemsPagination: true });
      await answer([{ id: 1, name: 'All', items }, NIGHT]);
      expect([rows().length, texts('h2')]).toEqual([20, ['All']]);
      await tap('modals.association.show-more');
      await tap('modals.association.show-more');
      expect([rows().length, texts('.more')]).toEqual([45, []]);
    });

    it('offers the copy offline, and tells once that there is none', async () => {
      online = false;
      await open(AssociationModalComponent, { offlineCollection: [ANN, BEN] });
      await search('ann');
      expect([rows(), toasts]).toEqual([['Ann', 'Ben'], 0]);

      await open(AssociationModalComponent, {});
      await search('ann');
      expect([toasts, requests]).toEqual([1, []]);
    });
  });

  describe('of groups and their items', () => {
    const levelKeys = ['group_id', 'assignee_id'];

    it('answers the item with its group', async () => {
      await open(TwoLevelAssociationModalComponent, { levelKeys, selectedItem: [HEATING, ANN] });
      expect(requests[0]['selected']).toEqual({ group_id: 5, assignee_id: 7 });
      await answer([HEATING]);
      expect(texts('[aria-checked=true]')).toEqual(['Heating', 'Ann']);
      await tap('Ben');
      expect(answers).toEqual([[HEATING, BEN]]);
    });

    it.each<[id: AssociationEntry['id'], name: string, isChoice: boolean]>([
      [6, 'Night shift', true],
      ['6', 'Night shift', true],
      ['-1', 'Nobody', true],
      ['', 'Unchanged', true],
      [-1, NOT_SPECIFIED, true],
      [-1, 'Nobody', false],
      [0, 'Nobody', false],
      [null, 'Without a group', false],
    ])('answers the group %j (%s) alone: %s', async (id, name, isChoice) => {
      const group = { id, name };
      await open(TwoLevelAssociationModalComponent, { levelKeys });
      await answer([group]);
      await tap(name);
      expect(answers).toEqual([isChoice ? [group, { id: -1, name: NOT_SPECIFIED }] : undefined]);
    });

    it.each<[value: AssociationEntry[], isOnlyOne: boolean, marked: string[]]>([
      [[{ id: 5 }, { id: -1 }], false, ['Heating']],
      [[{ id: 5 }, { id: -1 }], true, []],
      [[{ id: 5 }, { id: 7 }], true, ['Heating', 'Ann']],
      [[{ id: '5' }, { id: 7 }], false, []],
      [[{ id: null }, { id: null }], false, []],
      [[{ id: null }, { id: 9 }], false, ['Others', 'Cid']],
    ])('marks the value %j (%s)', async (selectedItem, selectOnlySingleGroupOrItem, marked) => {
      const others = { id: null, name: 'Others', items: [{ id: 9, name: 'Cid' }] };
      await open(TwoLevelAssociationModalComponent, { levelKeys, selectedItem, selectOnlySingleGroupOrItem });
      await answer([HEATING, others]);
      expect(texts('[aria-checked=true]')).toEqual(marked);
    });

    it('finds by words in the copy, which stays whole', async () => {
      online = false;
      await open(TwoLevelAssociationModalComponent, {
        levelKeys,
        filterSearchableCollection: true,
        offlineCollection: [HEATING, NIGHT],
      });
      await search('shift ni');
      expect(texts('section')).toEqual(['Night shift']);
      await search('an');
      expect([texts('.group'), rows()]).toEqual([['Heating'], ['Ann']]);
      await search('a');
      expect([texts('.group'), rows()]).toEqual([
        ['Heating', 'Night shift'],
        ['Ann', 'Ben'],
      ]);
    });
  });
});
