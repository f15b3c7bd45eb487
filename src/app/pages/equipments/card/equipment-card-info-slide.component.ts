import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { InheritanceInfoComponent } from '@app/components/inheritance-info/inheritance-info.component';
import { AgreementNamePresenterComponent } from '@app/components/name-presenters/agreement-name-presenter.component';
import { RichTextComponent } from '@app/components/rich-text/rich-text.component';
import { LinkToDirective } from '@app/directives/link-to.directive';
import { LibSelectFieldComponent } from '@kit/fields/lib-select-field.component';
import { LibFactComponent } from '@kit/presenters/lib-fact.component';
import { PenOutline24IconComponent } from '@kit/icons/pen-outline-24-icon.component';
import { TranslatePipe } from '@ngx-translate/core';
import { EditEquipmentService } from './edit-equipment.service';
import { EquipmentCardViewModel } from './equipment-card.view-model';

/** The kind, place and numbers of an equipment item. */
@Component({
  selector: 'app-equipment-card-info-slide',
  imports: [
    AgreementNamePresenterComponent,
    InheritanceInfoComponent,
    LibSelectFieldComponent,
    LibFactComponent,
    RichTextComponent,
    TranslatePipe,
    LinkToDirective,
  ],
  templateUrl: './equipment-card-info-slide.component.html',
  styles: `
    :host {
      display: block;
    }
    /* Aligns the texts of the fields with the title. */
    lib-select-field {
      margin-inline: calc(-1 * var(--card-padding));
    }
    a {
      color: var(--TEXT_ACCENT_ON_LIGHT);
      text-decoration: none;
    }
    .agreement {
      overflow-wrap: anywhere;
    }
    .agreement + .agreement {
      margin-top: 8px;
    }
    .agreement:not(:last-child)::after {
      content: ',';
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EquipmentCardInfoSlideComponent {
  protected readonly edit = inject(EditEquipmentService);
  protected readonly equipment = inject(EquipmentCardViewModel).equipment;

  protected readonly PenIcon = PenOutline24IconComponent;
  protected readonly NUMBERS = ['serial-number', 'inventory-number'] as const;

  /** The path without the item itself, which stands at its end. */
  protected readonly path = computed(
    () => this.equipment()?.selectedInheritedData?.fullpath?.slice(0, -1) ?? [],
  );
}
