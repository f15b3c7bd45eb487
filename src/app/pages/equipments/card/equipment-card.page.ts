import { ChangeDetectionStrategy, Component, DestroyRef, inject } from '@angular/core';
import { type Params, Router } from '@angular/router';
import { CardSlideComponent } from '@app/components/card-slider/card-slide.component';
import { CardSliderComponent } from '@app/components/card-slider/card-slider.component';
import { LoadFailedComponent } from '@app/components/list-end/load-failed.component';
import { RecordAbsenceComponent } from '@app/components/record-absence/record-absence.component';
import { RichTextComponent } from '@app/components/rich-text/rich-text.component';
import { EventsBus } from '@app/core/ui/events-bus';
import { NavService } from '@app/core/ui/nav.service';
import { SideMenuDirective } from '@app/directives/side-menu.directive';
import type { RefresherCustomEvent } from '@ionic/angular';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { MenuController } from '@ionic/angular/menu-controller';
import { NavController } from '@ionic/angular/nav-controller';
import { LibFooterItemComponent } from '@kit/footer/lib-footer-item.component';
import { LibFooterComponent } from '@kit/footer/lib-footer.component';
import { LibBackButtonComponent } from '@kit/headers/lib-back-button.component';
import { LibHeaderButtonComponent } from '@kit/headers/lib-header-button.component';
import { LibHeaderWrapperComponent } from '@kit/headers/lib-header-wrapper.component';
import { LibPageTitleComponent } from '@kit/headers/lib-page-title.component';
import { DotIndicatorIconComponent } from '@kit/icons/dot-indicator-icon.component';
import { EquipmentOutline24IconComponent } from '@kit/icons/equipment-outline-24-icon.component';
import { MenuOutline28IconComponent } from '@kit/icons/menu-outline-28-icon.component';
import { RequestOutline24IconComponent } from '@kit/icons/request-outline-24-icon.component';
import { SelectionPlusBold24IconComponent } from '@kit/icons/selection-plus-bold-24-icon.component';
import { LibBadgeComponent } from '@kit/people/lib-badge.component';
import { TranslatePipe } from '@ngx-translate/core';
import { EditEquipmentService } from './edit-equipment.service';
import { EquipmentCardCustomParametersSlideComponent } from './equipment-card-custom-parameters-slide.component';
import { EquipmentCardInfoSlideComponent } from './equipment-card-info-slide.component';
import { EquipmentCardViewModel } from './equipment-card.view-model';

const PLAN_PATH = 'equipments/:id/structure-plan';

/** One item of equipment. */
@Component({
  selector: 'app-equipment-card-page',
  imports: [
    CardSlideComponent,
    CardSliderComponent,
    DotIndicatorIconComponent,
    EquipmentCardCustomParametersSlideComponent,
    EquipmentCardInfoSlideComponent,
    EquipmentOutline24IconComponent,
    IonButtons,
    IonContent,
    IonFooter,
    IonHeader,
    IonRefresher,
    IonRefresherContent,
    LibBackButtonComponent,
    LibBadgeComponent,
    LibFooterComponent,
    LibFooterItemComponent,
    LibHeaderButtonComponent,
    LibHeaderWrapperComponent,
    LibPageTitleComponent,
    LoadFailedComponent,
    MenuOutline28IconComponent,
    RecordAbsenceComponent,
    RequestOutline24IconComponent,
    RichTextComponent,
    SelectionPlusBold24IconComponent,
    TranslatePipe,
  ],
  providers: [EditEquipmentService, EquipmentCardViewModel],
  hostDirectives: [SideMenuDirective],
  templateUrl: './equipment-card.page.html',
  styles: `
    app-card-slider {
      margin: var(--page-edge);
    }
    dot-indicator-icon {
      position: absolute;
      top: 8px;
      right: 8px;
      color: var(--accent);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EquipmentCardPage {
  private readonly navController = inject(NavController);
  protected readonly edit = inject(EditEquipmentService);
  protected readonly menuController = inject(MenuController);
  protected readonly navService = inject(NavService);
  protected readonly vm = inject(EquipmentCardViewModel);

  protected readonly hasPlanPage = inject(Router).config.some(({ path }) => path === PLAN_PATH);
  /** The channel doesn't tell whose files have changed, so every open card loads its own item anew. */
  private isOutdated = false;

  constructor() {
    const outdated = inject(EventsBus).subscribe('outdated:equipment_card', () => (this.isOutdated = true));
    inject(DestroyRef).onDestroy(() => outdated.unsubscribe());
    void this.vm.init();
  }

  ionViewWillEnter(): void {
    if (this.isOutdated) void this.vm.load();
  }

  protected async refresh({ target }: RefresherCustomEvent): Promise<void> {
    await this.vm.shown.load();
    await target.complete();
  }

  protected open(page: string, queryParams?: Params): void {
    const url = `/equipments/${this.vm.equipment()?.sequentialId}/${page}`;
    void this.navController.navigateForward([url], { queryParams });
  }

  protected openNested(): void {
    const { id: equipmentId, sequentialId } = this.vm.equipment()!;
    const address = ['/equipments', sequentialId, 'nested-equipments', { equipmentId }];
    void this.navController.navigateForward(address);
  }

  protected openPlan(): void {
    const { id: ownerId, sequentialId, displayName: ownerName, isPlanPresent } = this.vm.equipment()!;
    const plan = {
      ownerId,
      ownerName,
      ownerType: 'equipment',
      isPlanPresent: JSON.stringify(!!isPlanPresent),
    };
    void this.navController.navigateForward(['/equipments', sequentialId, 'structure-plan', plan]);
  }
}
