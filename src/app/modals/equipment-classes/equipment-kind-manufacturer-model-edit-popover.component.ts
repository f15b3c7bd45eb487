import { ChangeDetectionStrategy, Component, computed, inject, input, type OnInit } from '@angular/core';
import { CustomRadioButtonComponent } from '@kit/fields/custom-radio-button.component';
import { PickerFrameComponent } from '@app/components/picker-frame/picker-frame.component';
import type { ListAnswer } from '@app/core/lists/list-answer';
import { PickerRows } from '@app/core/lists/picker-rows';
import { injectOwnModal } from '@app/core/ui/own-modal';
import { ClientService } from '@app/services/clients/client.service';
import { TranslatePipe } from '@ngx-translate/core';
import { classRows, type MultilevelCollectionItem, type Reference } from './multilevel-selection';

const COLLECTION_URL = 'collections/grouped_multilevel_equipments';

/**
 * A menu of kinds of equipment with their manufacturers and models. It closes with the first tap, on whichever level.
 */
@Component({
  selector: 'equipment-kind-manufacturer-model-edit-popover',
  imports: [CustomRadioButtonComponent, PickerFrameComponent, TranslatePipe],
  host: { class: 'ion-page' },
  template: `
    <app-picker-frame
      [list]="list"
      [title]="'pages.equipment-card.equipment-kind-manufacturer-model-edit.title' | translate"
      [debounce]="500"
      (search)="find($event)"
      (goBack)="close()"
    >
      @if (rows().length) {
        <div class="surface-card" role="radiogroup">
          @for (row of rows(); track row.key) {
            <button
              type="button"
              role="radio"
              data-testid="equipment-class"
              [class.root]="!row.level"
              [class.chosen]="row.isChosen"
              [style.--level]="row.level"
              [attr.aria-checked]="row.isChosen"
              (click)="close(row.selection)"
            >
              <span>{{ row.item.name }}</span>
              <custom-radio-button [checked]="row.isChosen" />
            </button>
          }
        </div>
      }
    </app-picker-frame>
  `,
  styles: `
    button {
      display: flex;
      align-items: center;
      gap: 10px;
      width: 100%;
      min-height: var(--row-target);
      padding: 8px var(--card-padding);
      padding-inline-start: calc(var(--card-padding) + var(--level) * 20px);
      text-align: start;
      content-visibility: auto;
      contain-intrinsic-block-size: auto var(--row-target);
    }
    button:active {
      background: var(--pressed);
    }
    :focus-visible {
      outline-offset: -2px;
    }
    span {
      flex: 1;
      min-width: 0;
      overflow-wrap: anywhere;
    }
    .root {
      font-weight: 600;
    }
    .root:not(:first-child) {
      border-top: 1px solid var(--line-faint);
    }
    .chosen {
      color: var(--TEXT_ACCENT_ON_LIGHT);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EquipmentKindManufacturerModelEditPopoverComponent implements OnInit {
  private readonly clientService = inject(ClientService);
  private readonly ownModal = injectOwnModal();

  readonly selectedKind = input<Reference | null>();
  readonly selectedManufacturer = input<Reference | null>();
  readonly selectedModel = input<Reference | null>();

  private searchText = '';
  protected readonly list = new PickerRows(
    (page) => this.load(page),
    () => this.searchText,
  );
  private readonly chosenIds = computed(() =>
    [this.selectedKind(), this.selectedManufacturer(), this.selectedModel()].map((record) => record?.id),
  );
  protected readonly rows = computed(() => classRows(this.list.items(), this.chosenIds()));

  ngOnInit(): void {
    void this.list.reload();
  }

  protected find(text: string): void {
    this.searchText = text;
    void this.list.reload();
  }

  protected close(answer?: unknown): void {
    this.ownModal.dismiss(answer);
  }

  private async load(page: number): Promise<ListAnswer<MultilevelCollectionItem>> {
    const answer = await this.clientService.getCollection<[MultilevelCollectionItem[], boolean]>(
      COLLECTION_URL,
      {
        include_blank: false,
        multilevel: true,
        page,
        search: this.searchText,
        selected: {
          equipment_kind_id: this.selectedKind()?.id ?? '',
          equipment_manufacturer_id: this.selectedManufacturer()?.id ?? '',
          equipment_model_id: this.selectedModel()?.id ?? '',
        },
      },
    );
    if (!Array.isArray(answer)) return undefined;
    const [collection, isLastPage] = answer;
    return { collection, totalCount: collection.length, totalPages: isLastPage ? page : page + 1 };
  }
}
