import { ChangeDetectionStrategy, Component, input, linkedSignal, type OnInit } from '@angular/core';
import { PickerFrameComponent } from '@app/components/picker-frame/picker-frame.component';
import { inSteps } from '@app/core/lists/in-steps';
import { PagedRows } from '@app/core/lists/paged-rows';
import { injectOwnModal } from '@app/core/ui/own-modal';
import type { FilterOption } from '@app/models/filter-data';
import { AssociationRowComponent } from '@app/components/association-row/association-row.component';

/**
 * Chooses among options that are known. It closes with the value that was tapped, in multiple choice with the list
 * of them in the order of choosing, and with no value when the agent went back.
 */
@Component({
  selector: 'static-select-filter-modal',
  imports: [AssociationRowComponent, PickerFrameComponent],
  template: `
    <app-picker-frame
      [debounce]="0"
      [list]="list"
      [multiple]="multiselect()"
      [title]="name()"
      (choose)="ownModal.dismiss(chosen())"
      (endReached)="list.loadMore()"
      (goBack)="ownModal.dismiss()"
      (search)="applySearch($event)"
    >
      @if (list.items().length) {
        <section>
          @for (option of list.items(); track option.value) {
            <app-association-row
              [checked]="isSelected(option)"
              [entry]="option"
              [multiple]="multiselect()"
              (choose)="choose(option)"
            />
          }
        </section>
      }
    </app-picker-frame>
  `,
  styleUrl: '../association/association-modal.component.css',
  host: { class: 'ion-page' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StaticSelectFilterModal implements OnInit {
  protected readonly ownModal = injectOwnModal();

  readonly collection = input<readonly FilterOption[]>([]);
  readonly selected = input<readonly string[]>([]);
  /** The placeholder of the search field. */
  readonly name = input('');
  readonly multiselect = input(false);

  protected readonly chosen = linkedSignal<readonly (string | null)[]>(() => this.selected());
  protected readonly list = new PagedRows<FilterOption>(inSteps(async () => this.found()));
  private searched = '';

  ngOnInit(): void {
    void this.list.reload();
  }

  protected applySearch(text: string): void {
    this.searched = text.toLowerCase();
    void this.list.reload();
  }

  protected isSelected({ value }: FilterOption): boolean {
    const chosen = this.chosen();
    return this.multiselect() || chosen.length ? chosen.includes(value) : value === null;
  }

  protected choose({ value }: FilterOption): void {
    if (!this.multiselect()) return this.ownModal.dismiss(value);
    this.chosen.update((chosen) =>
      chosen.includes(value) ? chosen.filter((other) => other !== value) : [...chosen, value],
    );
  }

  private found() {
    const collection = this.collection().filter(({ name }) => name.toLowerCase().includes(this.searched));
    return { collection, totalCount: collection.length, totalPages: 1 };
  }
}
