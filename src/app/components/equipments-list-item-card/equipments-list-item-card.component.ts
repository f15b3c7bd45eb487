import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  output,
} from '@angular/core';
import { LinkToDirective } from '@app/directives/link-to.directive';
import type { Equipment } from '@app/models/equipment';
import { PageLinks } from '@app/services/permissions/page-links.service';
import { NavController } from '@ionic/angular/nav-controller';
import { LibFactComponent } from '@kit/presenters/lib-fact.component';
import { ClientsIconComponent } from '@kit/icons/clients-icon.component';
import { DeleteOutline24IconComponent } from '@kit/icons/delete-outline-24-icon.component';
import { MaintenanceEntitiesIconComponent } from '@kit/icons/maintenance-entities-icon.component';
import { LibIssueCardBodySlideHeaderComponent } from '@kit/presenters/lib-issue-card-body-slide-header.component';
import { LibIconButtonComponent } from '@kit/rows/lib-icon-button.component';
import { TranslatePipe } from '@ngx-translate/core';

type ListedEquipment = Pick<Equipment, 'displayName' | 'sequentialId'> & Partial<Equipment>;

/** An equipment item in a list. A tap opens its card. Content stands at its end. */
@Component({
  selector: 'app-equipments-list-item-card',
  imports: [
    ClientsIconComponent,
    DeleteOutline24IconComponent,
    LibIconButtonComponent,
    LibIssueCardBodySlideHeaderComponent,
    LibFactComponent,
    MaintenanceEntitiesIconComponent,
    TranslatePipe,
    LinkToDirective,
  ],
  host: {
    class: 'surface-card',
    '[class.card-disabled]': 'isCardDisabled()',
    '[class.opens]': '!!link()',
    '(click)': 'open()',
  },
  templateUrl: './equipments-list-item-card.component.html',
  styleUrl: './equipments-list-item-card.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EquipmentsListItemCardComponent {
  private readonly navController = inject(NavController);
  private readonly pageLinks = inject(PageLinks);

  readonly equipment = input.required<ListedEquipment>();
  readonly removable = input(false, { transform: booleanAttribute });
  /** Hides the item's numbers. */
  readonly compact = input(false, { transform: booleanAttribute });

  readonly deleteEquipment = output();

  protected readonly isCardDisabled = computed(() => this.equipment().canShowCard === false);
  protected readonly link = computed(() =>
    this.isCardDisabled() ? undefined : this.pageLinks.to(['/equipments', this.equipment().sequentialId]),
  );
  protected readonly owners = computed(() => {
    const { company, maintenanceEntity } = this.equipment();
    return [
      { section: 'companies', ...company },
      { section: 'maintenance_entities', ...maintenanceEntity },
    ].filter(({ name }) => name);
  });
  protected readonly numbers = computed(() => {
    const { serialNumber, inventoryNumber } = this.equipment();
    const numbers = [
      { title: 'pages.equipment-card.serial-number', value: serialNumber },
      { title: 'pages.equipment-card.inventory-number', value: inventoryNumber },
    ];
    return this.compact() ? [] : numbers.filter(({ value }) => value);
  });

  protected open(): void {
    const link = this.link();
    if (link) void this.navController.navigateForward(link);
  }

  protected handleEquipmentDelete(event: Event): void {
    event.stopPropagation();
    this.deleteEquipment.emit();
  }
}
