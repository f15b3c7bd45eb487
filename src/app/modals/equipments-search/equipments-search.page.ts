import { ChangeDetectionStrategy, Component, inject, input, type OnInit } from '@angular/core';
import { AssociationRowComponent } from '@app/components/association-row/association-row.component';
import { PickerFrameComponent } from '@app/components/picker-frame/picker-frame.component';
import { PagedList } from '@app/core/lists/paged-list';
import { injectOwnModal } from '@app/core/ui/own-modal';
import { RelationFieldsRepository } from '@app/data/repositories/relation-fields.repository';
import type { Equipment } from '@app/models/equipment';
import type { PagedCollection } from '@app/models/paged';
import { TranslatePipe } from '@ngx-translate/core';

const MIN_SEARCH_LENGTH = 2;

type Found = Pick<Equipment, 'id' | 'displayName'> & Partial<Equipment> & { name?: string };

/** Lists the equipment that a scanned text may mean. Closes with the chosen item. */
@Component({
  selector: 'equipments-page',
  imports: [AssociationRowComponent, PickerFrameComponent, TranslatePipe],
  host: { class: 'ion-page' },
  template: `
    <app-picker-frame
      [list]="list"
      [title]="'pages.scanner.equipments.title' | translate"
      [withSearch]="false"
      [refreshable]="!equipment()"
      [debounce]="0"
      emptyText="pages.scanner.equipments.no-equipments-found"
      (goBack)="close()"
    >
      <div class="surface-card choices">
        @for (found of list.items(); track found.id) {
          <app-association-row
            data-testid="found-equipment"
            [entry]="{ name: found.name || found.displayName }"
            (choose)="close(found)"
          />
        }
      </div>
    </app-picker-frame>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EquipmentsSearchPage implements OnInit {
  private readonly relationFieldsRepository = inject(RelationFieldsRepository);
  private readonly ownModal = injectOwnModal();

  readonly searchString = input('');
  /** If it is given, the page shows only this item and searches nothing. */
  readonly equipment = input<Found>();

  protected readonly list = new PagedList<Found>((page) => this.find(page));

  ngOnInit(): void {
    void this.list.reload();
  }

  protected close(answer?: Found): void {
    this.ownModal.dismiss(answer);
  }

  private async find(page: number): Promise<PagedCollection<Found> | undefined> {
    const equipment = this.equipment();
    if (equipment) return { collection: [equipment], totalCount: 1, totalPages: 1 };
    const text = this.searchString();
    if (text.length < MIN_SEARCH_LENGTH) return { collection: [], totalCount: 0, totalPages: 1 };
    return this.relationFieldsRepository.findByCode(text, page);
  }
}
