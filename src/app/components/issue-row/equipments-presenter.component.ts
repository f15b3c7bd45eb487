import { ChangeDetectionStrategy, Component, computed, inject, input, linkedSignal } from '@angular/core';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { IssueEquipmentsRepository } from '@app/data/repositories/issue-equipments.repository';
import type { IssueEquipment } from '@app/models/issue';
import { RotatedStateDirective } from '@kit/directives/rotated-state.directive';
import { Dropdown16IconComponent } from '@kit/icons/dropdown-16-icon.component';
import { EquipmentsIconComponent } from '@kit/icons/equipments-icon.component';
import { LibBadgeComponent } from '@kit/people/lib-badge.component';
import { LibEquipmentItemComponent } from '@kit/presenters/lib-equipment-item.component';
import { TranslatePipe } from '@ngx-translate/core';

/** How much equipment a ticket has. A tap lists the equipment. */
@Component({
  selector: 'app-equipments-presenter',
  imports: [
    Dropdown16IconComponent,
    EquipmentsIconComponent,
    LibBadgeComponent,
    LibEquipmentItemComponent,
    RotatedStateDirective,
    TranslatePipe,
  ],
  template: `
    <button type="button" [attr.aria-expanded]="isOpen()" (click)="toggleFullEquipments($event)">
      <equipments-icon class="gray" width="20" height="20" />
      <span>{{ 'attributes.equipments' | translate }}</span>
      <lib-badge class="count-badge">{{ equipmentsTotal() }}</lib-badge>
      <dropdown-16-icon width="16" height="16" [rotatedState]="isOpen() ? 'opened' : 'closed'" />
    </button>
    @if (isOpen()) {
      <div class="list">
        @for (equipment of equipments(); track equipment.id) {
          <lib-equipment-item [equipment]="equipment" [canShowEquipment]="false" />
        }
      </div>
    }
  `,
  styles: `
    :host {
      display: block;
    }
    button {
      display: flex;
      align-items: center;
      gap: 10px;
      width: 100%;
      min-height: var(--tap-target);
      margin: -10px 0;
      text-align: start;
    }
    equipments-icon,
    dropdown-16-icon {
      flex: none;
      color: var(--ICON_FAINT_ON_LIGHT);
    }
    .list {
      --padding-left-without-children: 0;
      margin: 4px 0 -10px;
      padding-left: 30px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EquipmentsPresenterComponent {
  private readonly issueEquipmentsRepository = inject(IssueEquipmentsRepository);
  private readonly loaderProvider = inject(LoaderProvider);

  readonly issueSequentialId = input.required<number>();
  readonly equipmentsTotal = input.required<number>();
  /** The equipment that the ticket itself names. When it changes, the loaded list is dropped. */
  readonly named = input<readonly IssueEquipment[]>([]);

  private readonly version = computed(() =>
    [this.equipmentsTotal(), ...this.named().map(({ id }) => id)].join(),
  );
  protected readonly isOpen = linkedSignal({ source: this.version, computation: () => false });
  protected readonly equipments = linkedSignal<string, IssueEquipment[] | undefined>({
    source: this.version,
    computation: () => undefined,
  });

  /** Stopped, since a tap on the card below opens the ticket. */
  async toggleFullEquipments(event: Event): Promise<void> {
    event.stopPropagation();
    if (!this.isOpen() && !this.equipments()) await this.loadEquipments();
    if (this.equipments()) this.isOpen.update((isOpen) => !isOpen);
  }

  async loadEquipments(): Promise<void> {
    const version = this.version();
    const { value, later } = await this.loaderProvider.during(() =>
      this.issueEquipmentsRepository.getEquipments(this.issueSequentialId()),
    );
    const show = (equipments: IssueEquipment[] | undefined) => {
      // After a failure the next tap loads the list again.
      if (equipments && version === this.version()) this.equipments.set(equipments);
    };
    show(value);
    void later?.then(show);
  }
}
