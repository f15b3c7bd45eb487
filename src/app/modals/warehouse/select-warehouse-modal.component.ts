import { ChangeDetectionStrategy, Component, inject, input, type OnInit, signal } from '@angular/core';
import { PickerFrameComponent } from '@app/components/picker-frame/picker-frame.component';
import { PagedList } from '@app/core/lists/paged-list';
import { injectOwnModal } from '@app/core/ui/own-modal';
import { WarehousesRepository } from '@app/data/repositories/warehouses.repository';
import type { DocumentWarehouse } from '@app/models/material-assets-document';
import { AssociationRowComponent } from '@app/components/association-row/association-row.component';

/** Chooses a warehouse for a document, and closes with the warehouse as the server sent it. */
@Component({
  selector: 'app-select-warehouse-modal',
  imports: [AssociationRowComponent, PickerFrameComponent],
  host: { class: 'ion-page' },
  template: `
    <app-picker-frame
      [list]="list"
      [title]="modalTitle()"
      [searchOnDemand]="true"
      [refreshable]="true"
      [debounce]="1000"
      (search)="search($event)"
      (goBack)="close()"
    >
      @if (list.items().length) {
        <div class="surface-card choices" role="radiogroup">
          @for (warehouse of list.items(); track warehouse.id) {
            <app-association-row
              [entry]="warehouse"
              [checked]="warehouse.id === selectedWarehouseId()"
              (choose)="close(warehouse)"
            />
          }
        </div>
      }
    </app-picker-frame>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SelectWarehouseModalComponent implements OnInit {
  private readonly warehousesRepository = inject(WarehousesRepository);
  private readonly ownModal = injectOwnModal();

  readonly modalTitle = input('');
  readonly selectedWarehouseId = input<number>();

  private readonly searchString = signal('');
  protected readonly list = new PagedList<DocumentWarehouse>(
    (page) => this.warehousesRepository.getDocumentWarehouses(page, this.searchString()),
    { by: this.searchString },
  );

  ngOnInit(): void {
    void this.list.reload();
  }

  protected search(text: string): void {
    this.searchString.set(text);
    void this.list.reload();
  }

  protected close(warehouse?: DocumentWarehouse): void {
    this.ownModal.dismiss(warehouse);
  }
}
