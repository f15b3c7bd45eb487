import { ChangeDetectionStrategy, Component, inject, input, output, signal, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonModal } from '@ionic/angular/ion-modal';
import { LibHeaderButtonComponent } from '@kit/headers/lib-header-button.component';
import { LibPageHeaderComponent } from '@kit/headers/lib-page-header.component';
import { SortOutline24IconComponent } from '@kit/icons/sort-outline-24-icon.component';
import { closeWithScreen } from '@kit/services/close-with-screen';
import { TranslatePipe } from '@ngx-translate/core';
import { SortValues } from './sort-values';
import { AssociationRowComponent } from '../association-row/association-row.component';

/** The sort button of a list's header and the orders it offers. The page keeps the chosen one. */
@Component({
  selector: 'app-list-sort',
  imports: [
    AssociationRowComponent,
    IonContent,
    IonModal,
    LibHeaderButtonComponent,
    LibPageHeaderComponent,
    SortOutline24IconComponent,
    TranslatePipe,
  ],
  templateUrl: './list-sort.component.html',
  styleUrl: './list-sort.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ListSortComponent {
  private readonly sortValues = inject(SortValues);

  readonly selectedSortByValue = input<string | null>();

  readonly changeSort = output<string>();
  readonly modalClosed = output();

  protected readonly isOpen = signal(false);
  private readonly modal = viewChild(IonModal);

  constructor() {
    closeWithScreen(this.modal);
  }

  /** Asked anew at each opening, for the app's language may have changed. */
  protected get values() {
    return this.sortValues.values;
  }

  protected choose(value: string): void {
    // The list takes a moment to go, and a second tap would sort again.
    if (!this.isOpen()) return;
    this.changeSort.emit(value);
    this.isOpen.set(false);
  }

  protected onDismissed(): void {
    this.isOpen.set(false);
    this.modalClosed.emit();
  }
}
