import { ChangeDetectionStrategy, Component, DestroyRef, inject, input, output } from '@angular/core';
import { injectLater } from '@app/core/ui/inject-later';
import { LibHeaderButtonComponent } from '@kit/headers/lib-header-button.component';
import { SortOutline24IconComponent } from '@kit/icons/sort-outline-24-icon.component';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { SortValues } from './sort-values';

/** The sort button in a list's header. The page keeps the chosen order. */
@Component({
  selector: 'app-list-sort',
  imports: [LibHeaderButtonComponent, SortOutline24IconComponent, TranslatePipe],
  template: `
    <lib-header-button
      data-testid="sort"
      [attr.aria-label]="'modals.sort-by-popover.title' | translate"
      (click)="choose()"
    >
      <sort-outline-24-icon width="24" height="24" />
    </lib-header-button>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ListSortComponent {
  private readonly destroyRef = inject(DestroyRef);
  private readonly pickers = injectLater(() =>
    import('@app/modals/pickers/pickers.controller').then((m) => m.PickersController),
  );
  private readonly sortValues = inject(SortValues);
  private readonly translate = inject(TranslateService);

  readonly selectedSortByValue = input<string | null>();

  readonly changeSort = output<string>();
  readonly modalClosed = output();

  protected async choose(): Promise<void> {
    const pickers = await this.pickers();
    const chosen = await pickers.chooseOption({
      title: this.translate.instant('modals.sort-by-popover.title') as string,
      withSearch: false,
      options: this.sortValues.values.map(({ value, title }) => ({ id: value, name: title })),
      selected: [this.selectedSortByValue() ?? undefined],
    });
    if (this.destroyRef.destroyed) return;
    if (chosen) this.changeSort.emit(chosen);
    this.modalClosed.emit();
  }
}
