import { ChangeDetectionStrategy, Component, computed, input, linkedSignal, signal } from '@angular/core';
import { AssociationRowComponent } from '@app/components/association-row/association-row.component';
import { EmptyNoticeComponent } from '@app/components/empty-notice/empty-notice.component';
import { injectOwnModal } from '@app/core/ui/own-modal';
import type { RequiredStatus } from '@app/models/check-list-item';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { LibHeaderWithSearchComponent } from '@kit/headers/lib-header-with-search.component';
import { LibSimpleButtonComponent } from '@kit/rows/lib-simple-button.component';
import { TranslatePipe } from '@ngx-translate/core';

/** Chooses the statuses that ask for a point. Answers nothing when the agent goes back. */
@Component({
  selector: 'app-required-statuses-modal',
  imports: [
    AssociationRowComponent,
    EmptyNoticeComponent,
    IonContent,
    IonFooter,
    LibHeaderWithSearchComponent,
    LibSimpleButtonComponent,
    TranslatePipe,
  ],
  templateUrl: './required-statuses-modal.component.html',
  styleUrl: './required-statuses-modal.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RequiredStatusesModalComponent {
  private readonly ownModal = injectOwnModal();

  readonly title = input('');
  readonly availableStatuses = input.required<readonly RequiredStatus[]>();
  readonly selectedStatuses = input.required<readonly RequiredStatus[]>();

  /** In the order of choosing, which is the order of what is sent. */
  private readonly chosen = linkedSignal(() => this.selectedStatuses());
  protected readonly chosenIds = computed(() => new Set(this.chosen().map(({ id }) => id)));
  private readonly searched = signal('');
  /** What was chosen before stands first, also where the account no longer offers it. */
  protected readonly filteredStatuses = computed(() => {
    const selected = this.selectedStatuses();
    const others = this.availableStatuses().filter(({ id }) => !selected.some((status) => status.id === id));
    const text = this.searched().trim().toLowerCase();
    return [...selected, ...others].filter(({ name }) => name.toLowerCase().includes(text));
  });

  protected selectStatus(status: RequiredStatus): void {
    this.chosen.update((chosen) =>
      this.chosenIds().has(status.id) ? chosen.filter(({ id }) => id !== status.id) : [...chosen, status],
    );
  }

  protected search(text: string): void {
    this.searched.set(text);
  }

  protected submit(): void {
    this.ownModal.dismiss(this.chosen());
  }

  protected dismiss(): void {
    this.ownModal.dismiss();
  }
}
