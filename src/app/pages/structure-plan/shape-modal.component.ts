import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { SettingsModel } from '@app/core/settings/settings.model';
import type { StructurePlanShape } from '@app/models/structure-plan';
import { PageLinks } from '@app/services/permissions/page-links.service';
import { NavController } from '@ionic/angular/nav-controller';
import { LibSheetModalHeaderButtonComponent } from '@kit/headers/lib-sheet-modal-header-button.component';
import { LibSheetModalHeaderComponent } from '@kit/headers/lib-sheet-modal-header.component';
import { ArrowRightOutline24IconComponent } from '@kit/icons/arrow-right-outline-24-icon.component';
import { LibSelectFieldComponent } from '@kit/fields/lib-select-field.component';
import { LibFactComponent } from '@kit/presenters/lib-fact.component';
import { LibInlineModalComponent } from '@kit/rows/lib-inline-modal.component';
import { TranslatePipe } from '@ngx-translate/core';

const SECTIONS = new Map<string, string>([
  ['company', 'companies'],
  ['equipment', 'equipments'],
  ['maintenance_entity', 'maintenance_entities'],
]);

/** Shows which record a figure of the plan stands for, with a link to it. */
@Component({
  selector: 'app-shape-modal',
  imports: [
    LibInlineModalComponent,
    LibSelectFieldComponent,
    LibFactComponent,
    LibSheetModalHeaderButtonComponent,
    LibSheetModalHeaderComponent,
    TranslatePipe,
  ],
  template: `
    <lib-inline-modal
      modalClass="structure-plan-shape"
      [isOpen]="isOpen()"
      [initialBreakpoint]="0.4"
      [breakpoints]="[0, 0.4, 1]"
      (didDismiss)="handleClose.emit()"
    >
      <ng-template>
        @if (shape(); as shape) {
          <lib-sheet-modal-header>
            <lib-sheet-modal-header-button right data-testid="close-shape" (click)="handleClose.emit()">
              {{ 'button.ok' | translate }}
            </lib-sheet-modal-header-button>
          </lib-sheet-modal-header>
          <lib-select-field
            resetHidden
            valuePresent
            data-testid="object"
            [canChange]="!!address()"
            [rightIcon]="ArrowIcon"
            [rightIconSize]="24"
            [title]="'pages.structure-plan.shape-modal.object-title' | translate"
            (click)="goToObjectPage($event)"
          >
            <span value class="object" role="heading" aria-level="2">
              @if (shape.ownerId) {
                <i class="swatch" [style.--shape-color]="shape.color || DEFAULT_SHAPE_BACKGROUND_COLOR"></i>
              }
              {{ shape.ownerName || ('defaults.not-mentioned' | translate) }}
            </span>
          </lib-select-field>
          @if (shape.description; as description) {
            <lib-fact
              data-testid="description"
              [label]="'pages.structure-plan.shape-modal.description' | translate"
              >{{ description }}</lib-fact
            >
          }
        }
      </ng-template>
    </lib-inline-modal>
  `,
  styles: `
    lib-select-field {
      --select-field-white-space: pre-line;
      margin-inline: var(--page-edge);
      overflow-wrap: anywhere;
    }
    /* Aligned with the text in the field. */
    lib-fact {
      padding-inline: calc(var(--page-edge) + var(--card-padding));
    }
    .object {
      display: flex;
      gap: 10px;
    }
    .swatch {
      flex: none;
      box-sizing: border-box;
      width: 18px;
      height: 18px;
      margin-top: calc((1lh - 18px) / 2);
      border: 2px solid var(--shape-color);
      background: color-mix(in srgb, var(--shape-color) 40%, transparent);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShapeModalComponent {
  private readonly navController = inject(NavController);
  private readonly pageLinks = inject(PageLinks);

  readonly shape = input<StructurePlanShape>();
  readonly isOpen = input(false);
  readonly handleClose = output();

  protected readonly ArrowIcon = ArrowRightOutline24IconComponent;
  protected readonly DEFAULT_SHAPE_BACKGROUND_COLOR = inject(SettingsModel).getSetting('system_color');

  protected readonly address = computed(() => {
    const { ownerId, ownerType = '', ownerSequentialId } = this.shape() ?? {};
    const section = ownerId && SECTIONS.get(ownerType);
    return section ? this.pageLinks.to(['/', section, ownerSequentialId]) : undefined;
  });

  /** The sheet closes first, since a page that is being left can't close it. */
  protected async goToObjectPage({ target }: Event): Promise<void> {
    if (!this.shape()?.ownerId) return;
    const address = this.address();
    await (target as Element).closest('ion-modal')?.dismiss();
    if (address) await this.navController.navigateForward(address);
  }
}
