import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { CardSlideComponent } from '@app/components/card-slider/card-slide.component';
import { CardSliderComponent } from '@app/components/card-slider/card-slider.component';
import { CardBodyDirective } from '@app/components/record-card/card-body.directive';
import { CardFrameComponent } from '@app/components/record-card/card-frame.component';
import type { RecordLink, FooterLink } from '@app/components/record-card/record-link';
import { planLink } from '@app/components/record-card/plan-link';
import { reloadWhenOutdated } from '@app/components/record-card/reload-when-outdated';
import { RichTextComponent } from '@app/components/rich-text/rich-text.component';
import { SideMenuDirective } from '@app/directives/side-menu.directive';
import { EquipmentOutline24IconComponent } from '@kit/icons/equipment-outline-24-icon.component';
import { RequestOutline24IconComponent } from '@kit/icons/request-outline-24-icon.component';
import { TranslatePipe } from '@ngx-translate/core';
import { EditEquipmentService } from './edit-equipment.service';
import { EquipmentCardCustomParametersSlideComponent } from './equipment-card-custom-parameters-slide.component';
import { EquipmentCardInfoSlideComponent } from './equipment-card-info-slide.component';
import { EquipmentCardViewModel } from './equipment-card.view-model';

/** The card of an equipment item. */
@Component({
  selector: 'app-equipment-card-page',
  imports: [
    CardBodyDirective,
    CardFrameComponent,
    CardSlideComponent,
    CardSliderComponent,
    EquipmentCardCustomParametersSlideComponent,
    EquipmentCardInfoSlideComponent,
    RichTextComponent,
    TranslatePipe,
  ],
  providers: [EditEquipmentService, EquipmentCardViewModel],
  hostDirectives: [SideMenuDirective],
  template: `
    <app-card-frame
      title="pages.equipment-card.title"
      [shown]="vm.shown"
      [links]="links()"
      [files]="files()"
      [plan]="plan()"
    >
      <ng-template let-equipment [cardBody]="vm.shown">
        <app-card-slider>
          <app-card-slide
            name="equipment-main-slide"
            [title]="equipment.displayName"
            [isEditable]="!!equipment.canUpdateTypeManufacturerModel"
            (editClicked)="edit.changeKindManufacturerModel()"
          >
            <app-equipment-card-info-slide />
          </app-card-slide>
          @if (equipment.parameters?.length) {
            <app-card-slide
              name="equipment-custom-parameters-slide"
              [title]="'pages.equipment-card.custom-parameters' | translate"
            >
              <app-equipment-card-custom-parameters-slide />
            </app-card-slide>
          }
          @if (equipment.comment) {
            <app-card-slide
              name="equipment-comment-slide"
              [title]="'pages.equipment-card.comment' | translate"
            >
              <app-rich-text [html]="equipment.comment" />
            </app-card-slide>
          }
        </app-card-slider>
      </ng-template>
    </app-card-frame>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EquipmentCardPage {
  protected readonly edit = inject(EditEquipmentService);
  protected readonly vm = inject(EquipmentCardViewModel);

  private readonly address = computed(() => ['/equipments', this.vm.equipment()?.sequentialId ?? 0]);
  protected readonly links = computed((): FooterLink[] => {
    const { id, canShowIssues, issuesCount, nestedEquipmentsCount } = this.vm.equipment() ?? {};
    return [
      {
        label: 'pages.equipment-card.tabs.issues',
        icon: RequestOutline24IconComponent,
        path: [...this.address(), 'issues'],
        queryParams: { equipmentId: id },
        count: issuesCount,
        isHidden: !canShowIssues,
      },
      {
        label: 'pages.nested-equipments.title',
        icon: EquipmentOutline24IconComponent,
        path: [...this.address(), 'nested-equipments', { equipmentId: id }],
        count: nestedEquipmentsCount,
      },
    ];
  });
  protected readonly files = computed((): RecordLink | undefined => {
    const { canShowAttachments, attachmentsCount } = this.vm.equipment() ?? {};
    if (!canShowAttachments) return undefined;
    const path = [...this.address(), 'attachments'];
    return { label: 'pages.equipment-card.attachments', path, count: attachmentsCount };
  });
  protected readonly plan = computed((): RecordLink | undefined => {
    const equipment = this.vm.equipment();
    if (!equipment?.canShowPlan) return undefined;
    return planLink(this.address(), 'equipment', { ...equipment, name: equipment.displayName });
  });

  constructor() {
    reloadWhenOutdated(this.vm.shown, 'outdated:equipment_card');
  }
}
