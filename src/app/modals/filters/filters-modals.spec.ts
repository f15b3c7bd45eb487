import type { Type } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { ActionsPopoverController } from '@app/components/actions-popover/actions-popover.controller';
import type { PopoverAction } from '@app/components/actions-popover/popover-action';
import { EquipmentsFiltersDataModel } from '@app/core/filters/equipments-filters.data-model';
import { type FilterValue, UnsupportedFilterValue } from '@app/core/filters/filter-value';
import { FiltersValueObject } from '@app/core/filters/filters.value-object';
import { CurrentUserProvider } from '@app/core/session/current-user.provider';
import { SettingsModel } from '@app/core/settings/settings.model';
import { ToastsService } from '@app/core/ui/toasts.service';
import type { CustomParameterFilterDefinition, FilterFormValues } from '@app/models/filter-data';
import { KitServicesFake } from '@kit/testing/kit-services.fake';
import { provideTranslateService } from '@ngx-translate/core';
import { ListFiltersModal } from '../list-filters/list-filters-modal.component';
import { FilterValuePicker } from './filter-value.picker';
import { type EditedFilters, FiltersModal } from './filters-modal.component';

describe('filters modals', () => {
  let answers: unknown[];
  let offered: PopoverAction[];
  let undo: () => void;
  /** What the agent chooses next in a filter's picker. */
  let chosen: unknown;
  let fixture: ComponentFixture<unknown>;

  beforeEach(() => {
    localStorage.clear();
    answers = [];
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService(),
        new KitServicesFake().provide(),
        { provide: CurrentUserProvider, useValue: { user: { id: 1 } } },
        { provide: SettingsModel, useValue: { getSetting: () => undefined } },
        { provide: FilterValuePicker, useValue: { choose: async () => chosen } },
        {
          provide: ActionsPopoverController,
          useValue: { open: (_event: Event, actions: PopoverAction[]) => (offered = actions) },
        },
        {
          provide: ToastsService,
          useValue: {
            showActionCompleteToast: async ({ buttons }: { buttons: { handler: () => void }[] }) => {
              undo = buttons[0].handler;
            },
          },
        },
      ],
    });
  });

  async function open(component: Type<unknown>, inputs: Record<string, unknown>): Promise<void> {
    fixture = TestBed.createComponent(component);
    for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
    const modal = document.createElement('ion-modal');
    modal.append(host());
    Object.assign(modal, { dismiss: (answer: unknown) => answers.push(answer) });
    await settle();
  }

  const host = () => fixture.nativeElement as HTMLElement;
  const row = (key: string) => host().querySelector<HTMLElement>(`[data-filter=${key}]`)!;
  const keys = () =>
    [...host().querySelectorAll<HTMLElement>('app-filter-row')].map(({ dataset }) => dataset['filter']!);
  const button = (name: string) => host().querySelector<HTMLElement>(`[data-testid=${name}]`);

  async function settle(): Promise<void> {
    await new Promise((resolve) => setTimeout(resolve));
    await fixture.whenStable();
  }

  async function choose(key: string, value: unknown): Promise<void> {
    chosen = value;
    row(key).querySelector<HTMLElement>('lib-select-field, app-association-row button')!.click();
    await settle();
  }

  const clear = async (key: string) => {
    row(key).querySelector<HTMLElement>('.reset')!.click();
    await settle();
  };

  const apply = async () => {
    button('apply')!.click();
    await settle();
  };

  describe('of tickets', () => {
    const OFFERED = [
      ...['work_type_id_eq_any', 'priority_id_eq_any', 'status_id_eq_any', 'company_id_eq_any'],
      ...['overdue', 'not_completed'],
    ];
    const ticketFilters = (values: Record<string, unknown>): FilterValue[] => {
      const filters = TestBed.inject(FiltersValueObject).values.filter(({ key }) => OFFERED.includes(key));
      for (const filter of filters) filter.value = values[filter.key] ?? filter.value;
      return [...filters, new UnsupportedFilterValue({ key: 'newer', value: 'x' })];
    };
    const answered = (): Record<string, unknown> =>
      Object.fromEntries(
        (answers[0] as EditedFilters).filters
          .filter(({ isValueEmpty }) => !isValueEmpty)
          .map(({ key, value }) => [key, value]),
      );

    it('shows what is set first, then the favourites, which a long press makes', async () => {
      localStorage.setItem('favoriteFilterKeys', JSON.stringify(['company_id_eq_any']));
      const inputs = {
        withFavoriteFilters: true,
        filters: ticketFilters({ overdue: '1', status_id_eq_any: [3] }),
      };
      await open(FiltersModal, inputs);
      const order = ['status_id_eq_any', 'overdue', 'company_id_eq_any', 'work_type_id_eq_any'];
      expect([keys().slice(0, 4), keys().length]).toEqual([order, OFFERED.length]);

      const press = async (key: string) => {
        fixture.debugElement
          .query(({ nativeElement }) => nativeElement === row(key))
          .triggerEventHandler('press');
        offered[0].handler();
        await settle();
      };
      await press('company_id_eq_any');
      await press('priority_id_eq_any');
      expect(keys().slice(0, 4)).toEqual(order);

      await open(FiltersModal, inputs);
      expect(keys()[2]).toBe('priority_id_eq_any');
      expect(row(keys()[2]).textContent).toContain('modals.filters.favorite');
    });

    it('edits copies, and hands back what it can’t show', async () => {
      const filters = ticketFilters({});
      await open(FiltersModal, { filters });
      expect(button('reset')).toBeNull();
      await choose('overdue', true);
      await choose('status_id_eq_any', [3, 5]);
      await choose('status_id_eq_any', undefined);
      await choose('priority_id_eq_any', [1]);
      await clear('priority_id_eq_any');
      await clear('status_id_eq_any');
      undo();
      await apply();
      expect(answered()).toEqual({ overdue: true, status_id_eq_any: [3, 5], newer: 'x' });
      expect(filters.filter(({ isValueEmpty }) => !isValueEmpty)).toHaveLength(1);
    });
  });

  describe('of other lists', () => {
    const definitions: CustomParameterFilterDefinition[] = [
      { fieldType: 'ftstring', code: 'note', name: 'Note' },
      { fieldType: 'ftdate', code: 'installed', name: 'Installed' },
      { fieldType: 'ftcheckbox', code: 'checked', name: 'Checked' },
    ];
    const openWith = (filters: Partial<FilterFormValues>, load = async () => definitions) =>
      open(ListFiltersModal, {
        filters,
        staticFiltersData: TestBed.inject(EquipmentsFiltersDataModel).buildFiltersData('companies'),
        loadDefinitions: load,
      });

    it('shows what is set first, whoever defined it', async () => {
      await openWith({
        mainFilters: { equipment_model_id_eq_any: [7] },
        customParamsFilters: { installed_lteq: '2024/05/01' },
      });
      expect(keys()).toEqual([
        ...['equipment_model_id_eq_any', 'installed'],
        ...['maintenance_entity_id_eq_any', 'equipment_kind_id_eq_any', 'equipment_manufacturer_id_eq_any'],
        ...['not_nested_equipments', 'checked'],
      ]);
    });

    it('answers only what has a value', async () => {
      await openWith({});
      await choose('not_nested_equipments', true);
      await choose('equipment_kind_id_eq_any', [4]);
      await choose('checked', ['false']);
      await choose('installed', { from: '2024/05/01', to: '2024/05/02' });
      await apply();
      await choose('not_nested_equipments', false);
      await choose('equipment_kind_id_eq_any', []);
      await choose('checked', []);
      await clear('installed');
      await apply();
      expect(answers).toEqual([
        {
          mainFilters: { not_nested_equipments: '1', equipment_kind_id_eq_any: [4] },
          customParamsFilters: {
            ...{ checked: 'false', installed_gteq: '2024/05/01', installed_lteq: '2024/05/02' },
          },
        },
        { mainFilters: {}, customParamsFilters: {} },
      ]);
      expect(button('clear')!.getAttribute('aria-disabled')).toBe('true');
    });

    it('offers the app’s own filters when the server can’t tell the others', async () => {
      await openWith({}, () => Promise.reject(new Error('offline')));
      expect(keys()).toHaveLength(5);
    });
  });
});
