import { ChangeDetectionStrategy, Component, input, linkedSignal, type OnInit } from '@angular/core';
import { AssociationRowComponent } from '@app/components/association-row/association-row.component';
import { PickerFrameComponent } from '@app/components/picker-frame/picker-frame.component';
import { PickerRows } from '@app/core/lists/picker-rows';
import { injectOwnModal } from '@app/core/ui/own-modal';

export interface Option<Id = unknown> {
  id: Id;
  name: string;
}

type Options = readonly Option[] | undefined;

/**
 * Chooses among options that the caller knows. Closes with the `id` of the option, or with a list of ids in multiple
 * choice. Closes without a result when the agent went back.
 */
@Component({
  selector: 'app-options-modal',
  imports: [AssociationRowComponent, PickerFrameComponent],
  template: `
    <app-picker-frame
      [confirmText]="confirmText()"
      [debounce]="0"
      [emptyText]="emptyText()"
      [list]="list"
      [multiple]="multiple()"
      [title]="title()"
      [withSearch]="withSearch()"
      (choose)="ownModal.dismiss(chosen())"
      (goBack)="ownModal.dismiss()"
      (search)="find($event)"
    >
      @if (list.items().length) {
        <div class="surface-card choices" [attr.role]="multiple() ? null : 'radiogroup'">
          @for (option of list.items(); track option.id) {
            <app-association-row
              [checked]="chosen().includes(option.id)"
              [entry]="option"
              [multiple]="multiple()"
              (choose)="choose(option)"
            />
          }
        </div>
      }
    </app-picker-frame>
  `,
  host: { class: 'ion-page' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OptionsModalComponent implements OnInit {
  protected readonly ownModal = injectOwnModal();

  /** The title, or the placeholder of the search field. */
  readonly title = input('');
  readonly options = input.required<Options | (() => Promise<Options>)>();
  /** The ids of the chosen options. */
  readonly selected = input<readonly unknown[]>([]);
  readonly multiple = input(false);
  readonly withSearch = input(true);
  /** Keys of texts. */
  readonly emptyText = input('modals.association.no-items');
  readonly confirmText = input('button.select');

  protected readonly chosen = linkedSignal(() => this.selected());
  protected readonly list = new PickerRows<Option>(() => this.found());
  private searched = '';

  ngOnInit(): void {
    void this.list.reload();
  }

  protected find(text: string): void {
    this.searched = text.trim().toLowerCase();
    void this.list.reload();
  }

  protected choose({ id }: Option): void {
    if (!this.multiple()) return this.ownModal.dismiss(id);
    this.chosen.update((chosen) =>
      chosen.includes(id) ? chosen.filter((other) => other !== id) : [...chosen, id],
    );
  }

  private async found() {
    const options = this.options();
    const all = typeof options === 'function' ? await options() : options;
    const collection = all?.filter(({ name }) => name.toLowerCase().includes(this.searched));
    return collection && { collection, totalCount: collection.length, totalPages: 1 };
  }
}
