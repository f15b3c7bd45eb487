import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  inject,
  input,
  output,
  signal,
  type TemplateRef,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { POPOVERS } from '@app/components/actions-popover/popovers';
import { ListSortComponent } from '@app/components/list-sort/list-sort.component';
import { closeOnAbort } from '@app/core/ui/close-on-abort';
import { OpenScreen } from '@app/core/ui/open-screen';
import { FiltersRepository } from '@app/data/repositories/filters.repository';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { NavController } from '@ionic/angular/nav-controller';
import { LibHeaderButtonComponent } from '@kit/headers/lib-header-button.component';
import { LibHeaderWrapperComponent } from '@kit/headers/lib-header-wrapper.component';
import { LibPageTitleComponent } from '@kit/headers/lib-page-title.component';
import { DotIndicatorIconComponent } from '@kit/icons/dot-indicator-icon.component';
import { Filter24IconComponent } from '@kit/icons/filter-24-icon.component';
import { PlaceOutline24IconComponent } from '@kit/icons/place-outline-24-icon.component';
import { LibBadgeComponent } from '@kit/people/lib-badge.component';
import { TranslatePipe } from '@ngx-translate/core';
import { map } from 'rxjs';
import { OfflineHeaderIndicator } from './offline-header-indicator.component';

/** The header of the main list. It is shown a second time above the options that open from it. */
@Component({
  selector: 'issues-header',
  imports: [
    DotIndicatorIconComponent,
    Filter24IconComponent,
    IonButtons,
    LibBadgeComponent,
    LibHeaderButtonComponent,
    LibHeaderWrapperComponent,
    LibPageTitleComponent,
    ListSortComponent,
    OfflineHeaderIndicator,
    PlaceOutline24IconComponent,
    TranslatePipe,
    NgTemplateOutlet,
  ],
  templateUrl: './issues-header.component.html',
  styleUrl: './issues-header.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IssuesHeaderComponent {
  private readonly filtersRepository = inject(FiltersRepository);
  private readonly navController = inject(NavController);
  private readonly openScreen = inject(OpenScreen);
  private readonly popovers = inject(POPOVERS);

  readonly issuesCount = input(0);
  readonly issuesSort = input.required<string>();
  readonly canShowMapView = input(false);
  readonly changeSort = output<string>();

  protected readonly selectedFiltersCount = toSignal(
    this.filtersRepository.filters$.pipe(map(() => this.filtersRepository.selectedCount())),
  );
  protected readonly options = signal<HTMLIonPopoverElement | undefined>(undefined);
  private readonly row = viewChild.required<TemplateRef<void>>('row');
  private isOpening = false;

  protected async openMap(): Promise<void> {
    await this.closeOptions();
    await this.navController.navigateForward('/issues-map');
  }

  protected async toggleOptions(): Promise<void> {
    if (this.options()) return this.closeOptions();
    if (this.isOpening) return;
    this.isOpening = true;
    try {
      await this.openOptions();
    } finally {
      this.isOpening = false;
    }
  }

  protected async closeOptions(): Promise<void> {
    await this.options()?.dismiss();
  }

  private async openOptions(): Promise<void> {
    const left = this.openScreen.signal;
    const { OptionsPopupComponent } = await import('./options-popup.component');
    const popover = await this.popovers.create({
      component: OptionsPopupComponent,
      componentProps: { headerContent: this.row(), closeOptions: () => this.closeOptions() },
      cssClass: 'options-popover',
      arrow: false,
    });
    void popover.onWillDismiss().then(() => this.options.set(undefined));
    this.options.set(popover);
    await popover.present();
    closeOnAbort(popover, left);
  }
}
