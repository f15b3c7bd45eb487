import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { EquipmentsFiltersDataModel } from '@app/core/filters/equipments-filters.data-model';
import { AlertService } from '@app/core/ui/alert.service';
import { EquipmentsRepository } from '@app/data/repositories/equipments.repository';
import { FiltersRepository } from '@app/data/repositories/filters.repository';
import type { AssociationEntry } from '@app/modals/association/association';
import { ClientPickers } from '@app/modals/client/client-pickers';
import { ScannedEquipmentPicker } from '@app/modals/equipments-search/scanned-equipment.picker';
import { FiltersController } from '@app/modals/filters/filters.controller';
import { PickersController } from '@app/modals/pickers/pickers.controller';
import type { Period } from '@app/modals/date-period/date-period-modal.component';
import type { FilterFormValues } from '@app/models/filter-data';
import type { Priority } from '@app/models/priority';
import type { TreeCollectionItem } from '@app/models/tree-page';
import type { WorkTypeNode } from '@app/models/work-type';
import { ClientManager } from '@app/services/clients/client-manager';
import { ClientService } from '@app/services/clients/client.service';
import { LibSimpleButtonComponent } from '@kit/rows/lib-simple-button.component';
import { TranslateService } from '@ngx-translate/core';
import { LibraryExampleComponent } from '../library-example.component';
import { injectSay } from '../sample-text';

/** Needs a signed-in agent, since the account's server fills the lists. */
@Component({
  selector: 'app-pickers-section',
  imports: [LibSimpleButtonComponent, LibraryExampleComponent],
  providers: [ClientManager, ClientPickers],
  template: `
    @for (example of EXAMPLES; track example.name) {
      <app-library-example [name]="example.name" [code]="example.code">
        <lib-simple-button class="outline" (click)="show(example.open)">Choose</lib-simple-button>
      </app-library-example>
    }
    <app-library-example name="Last answer">
      <output>{{ answer() }}</output>
    </app-library-example>
  `,
  styles: `
    output {
      overflow-wrap: anywhere;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PickersSection {
  protected readonly say = injectSay();
  private readonly equipmentsFilters = inject(EquipmentsFiltersDataModel);
  private readonly equipmentsRepository = inject(EquipmentsRepository);
  private readonly filters = inject(FiltersController);
  private readonly filtersRepository = inject(FiltersRepository);
  private readonly pickers = inject(PickersController);
  private readonly clientService = inject(ClientService);

  private readonly alertService = inject(AlertService);
  private readonly clientPickers = inject(ClientPickers);
  private readonly scannedEquipmentPicker = inject(ScannedEquipmentPicker);
  private readonly translate = inject(TranslateService);

  protected readonly answer = signal('');
  private readonly chosen = signal<unknown>(undefined);
  private readonly chosenList = computed(() =>
    Array.isArray(this.chosen()) ? (this.chosen() as AssociationEntry[]) : [],
  );
  private readonly chosenIds = computed(() =>
    this.chosenList().filter((chosen): chosen is number & AssociationEntry => typeof chosen === 'number'),
  );

  protected readonly EXAMPLES = [
    {
      name: 'One contract',
      code: 'pickers.chooseEntry({ title, collectionUrl, selectedItem })',
      open: () =>
        this.pickers.chooseEntry({
          title: this.say('Договор', 'Contract'),
          collectionUrl: 'collections/issues/create_forms/agreements',
          selectedItem: this.chosen(),
        }),
    },
    {
      name: 'Several companies',
      code: 'pickers.chooseEntries({ title, collectionUrl, selectedItems })',
      open: () =>
        this.pickers.chooseEntries({
          title: this.say('Компании', 'Companies'),
          collectionUrl: 'collections/companies',
          selectedItems: this.chosenList(),
          includeBlank: false,
        }),
    },
    {
      name: 'Several people by group',
      code: 'pickers.chooseEntries({ title, collectionUrl, grouped: true, withGroupItemsPagination: true })',
      open: () =>
        this.pickers.chooseEntries({
          title: this.say('Наблюдатели', 'Observers'),
          collectionUrl: 'collections/employees',
          grouped: true,
          withGroupItemsPagination: true,
          includeBlank: false,
          selectedItems: this.chosenList(),
        }),
    },
    {
      name: 'Group and person',
      code: "pickers.chooseGroupAndItem({ title, collectionUrl, levelKeys: ['group_id', 'assignee_id'] })",
      open: () =>
        this.pickers.chooseGroupAndItem({
          title: this.translate.instant('modals.employees.search-placeholder') as string,
          collectionUrl: 'collections/assignees',
          levelKeys: ['group_id', 'assignee_id'],
          selectedItem: this.chosen(),
          filterSearchableCollection: true,
          offlineCollection: [
            { id: '-1', name: this.say('Нет ответственного', 'Has no responsible') },
            {
              id: 1,
              name: this.say('Отопление', 'Heating'),
              items: [{ id: 1, name: this.say('Пётр Соколов', 'John Smith') }],
            },
          ],
        }),
    },
    {
      name: 'Place in a tree',
      code: 'pickers.chooseFromTree({ loadCollection, selected })',
      open: () =>
        this.pickers.chooseFromTree({
          loadCollection: this.loadPlaces,
          selected: this.chosen() as TreeCollectionItem | undefined,
        }),
    },
    {
      name: 'Several places in a tree',
      code: 'pickers.chooseSeveralFromTree({ loadCollection, isItemSelectable })',
      open: () =>
        this.pickers.chooseSeveralFromTree({
          loadCollection: this.loadPlaces,
          isItemSelectable: ({ type }) => type === 'equipment',
        }),
    },
    {
      name: 'Priority',
      code: 'pickers.choosePriority({ currentPriority, params })',
      open: () => this.pickers.choosePriority({ currentPriority: this.chosen() as Priority | undefined }),
    },
    {
      name: 'Kind of work',
      code: "pickers.chooseWorkType({ currentType, issueRoleAction: 'create' })",
      open: () =>
        this.pickers.chooseWorkType({
          currentType: this.chosen() as WorkTypeNode | undefined,
          issueRoleAction: 'create',
        }),
    },
    {
      name: 'Several kinds of work',
      code: 'pickers.chooseWorkTypes(title, ids)',
      open: () =>
        this.pickers.chooseWorkTypes(
          this.say('По типу заявки', 'By ticket type'),
          this.chosenList() as number[],
        ),
    },
    {
      name: 'Fixed options',
      code: 'pickers.chooseOptions({ title, options, selected })',
      open: () =>
        this.pickers.chooseOptions({
          title: this.say('Цвет', 'Colour'),
          options: [
            { id: 'red', name: this.say('Красный', 'Red') },
            { id: 'green', name: this.say('Зелёный', 'Green') },
            { id: 'blue', name: this.say('Синий', 'Blue') },
          ],
          selected: this.chosenList() as string[],
        }),
    },
    {
      name: 'Period',
      code: 'pickers.choosePeriod({ title, withTime, selectedDateTime })',
      open: () =>
        this.pickers.choosePeriod({
          title: this.say('Срок', 'Deadline'),
          withTime: true,
          selectedDateTime: this.chosenList() as unknown as Period,
        }),
    },
    {
      name: 'Equipment',
      code: 'clientPickers.chooseEquipments({ selected, useInitialParametersOnly: true })',
      open: () =>
        this.clientPickers.chooseEquipments({ selected: this.chosenIds(), useInitialParametersOnly: true }),
    },
    {
      name: 'More equipment',
      code: 'clientPickers.chooseEquipments({ isUncheckBlocked: true, isCollectionParamsFixed: true })',
      open: () =>
        this.clientPickers.chooseEquipments({
          selected: this.chosenIds(),
          isUncheckBlocked: true,
          isCollectionParamsFixed: true,
        }),
    },
    {
      name: 'Equipment with a tag',
      code: 'scannedEquipmentPicker.choose(refuse)',
      open: () => this.scannedEquipmentPicker.choose((reason) => this.alertService.showDefaultError(reason)),
    },
    {
      name: 'Warehouse',
      code: 'pickers.chooseWarehouse({ modalTitle, selectedWarehouseId })',
      open: () =>
        this.pickers.chooseWarehouse({
          modalTitle: this.say('Со склада', 'From stock'),
          selectedWarehouseId: (this.chosen() as { id?: number } | undefined)?.id,
        }),
    },
    {
      name: 'Performer',
      code: "pickers.chooseEmployee({ employeeType: 'performer', selectedEmployee })",
      open: () => this.pickers.chooseEmployee({ employeeType: 'performer' }),
    },
    {
      name: 'Filters of tickets',
      code: 'filters.editTicketFilters(set, { withFavoriteFilters: true })',
      open: async () => {
        const edited = await this.filters.editTicketFilters(this.filtersRepository.filters(), {
          withFavoriteFilters: true,
        });
        if (edited) this.filtersRepository.setFilters(edited.filters);
        return edited && this.filtersRepository.presentedForRequestValue();
      },
    },
    {
      name: 'Filters of equipment',
      code: 'filters.editListFilters({ staticFiltersData, filters, loadDefinitions })',
      open: () =>
        this.filters.editListFilters({
          staticFiltersData: this.equipmentsFilters.buildFiltersData(),
          filters: this.chosen() as FilterFormValues | undefined,
          loadDefinitions: () => this.equipmentsRepository.getFiltersData(),
        }),
    },
  ];

  private readonly loadPlaces = (request: object) =>
    this.clientService.getCollection('collections/equipments/inherited_data', request);

  protected async show(open: () => Promise<unknown>): Promise<void> {
    const answer = await open();
    this.chosen.set(answer);
    this.answer.set(JSON.stringify(answer) ?? this.say('Вернулись назад', 'Went back'));
  }
}
