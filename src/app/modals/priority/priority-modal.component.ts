import { ChangeDetectionStrategy, Component, inject, input, type OnInit } from '@angular/core';
import { PickerFrameComponent } from '@app/components/picker-frame/picker-frame.component';
import { PagedRows } from '@app/core/lists/paged-rows';
import { injectOwnModal } from '@app/core/ui/own-modal';
import { PrioritiesRepository } from '@app/data/repositories/priorities.repository';
import { type PagedCollection } from '@app/models/paged';
import type { Priority } from '@app/models/priority';
import { TranslatePipe } from '@ngx-translate/core';
import { AssociationRowComponent } from '@app/components/association-row/association-row.component';

/** What a ticket's priority depends on. */
export interface PriorityParams {
  companyId?: number;
  contactId?: number;
  workTypeId?: number;
}

/** Chooses a ticket's priority. It closes with the tapped one, or with no value when the agent went back. */
@Component({
  selector: 'page-modal-priority',
  imports: [AssociationRowComponent, PickerFrameComponent, TranslatePipe],
  template: `
    <app-picker-frame
      [debounce]="0"
      [list]="list"
      [title]="'modals.priority.title' | translate"
      [withSearch]="false"
      (goBack)="ownModal.dismiss()"
    >
      @if (list.items().length) {
        <section>
          @for (priority of list.items(); track priority.id) {
            <app-association-row
              [entry]="priority"
              [checked]="priority.id === currentPriority()?.id"
              (choose)="ownModal.dismiss(priority)"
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
export class PriorityModalComponent implements OnInit {
  private readonly prioritiesRepository = inject(PrioritiesRepository);
  protected readonly ownModal = injectOwnModal();

  readonly currentPriority = input<Pick<Priority, 'id'> | null>();
  readonly params = input<PriorityParams>({});

  protected readonly list = new PagedRows<Priority>(() => this.load());

  ngOnInit(): void {
    void this.list.reload();
  }

  private async load(): Promise<PagedCollection<Priority> | undefined> {
    const { companyId: company_id, contactId: contact_id, workTypeId: work_type_id } = this.params();
    const collection = await this.prioritiesRepository.getPriorities({
      company_id,
      contact_id,
      work_type_id,
    });
    return collection ? { collection, totalCount: collection.length, totalPages: 1 } : undefined;
  }
}
