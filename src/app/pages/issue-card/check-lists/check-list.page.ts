import { ChangeDetectionStrategy, Component, computed, DestroyRef, inject, viewChild } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ActionErrorAlertComponent } from '@app/components/action-error-alert/action-error-alert.component';
import { QueuedActionMenu } from '@app/components/actions-popover/queued-action-menu';
import { FabButtonComponent } from '@app/components/fab-button/fab-button.component';
import { EmptyNoticeComponent } from '@app/components/empty-notice/empty-notice.component';
import { LoadFailedComponent } from '@app/components/list-end/load-failed.component';
import { RefresherComponent } from '@app/components/refresher/refresher.component';
import { StoredCopyNoticeComponent } from '@app/components/stored-copy-notice/stored-copy-notice.component';
import { NetworkService } from '@app/core/network/network.service';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { NavService } from '@app/core/ui/nav.service';
import { IonContent } from '@ionic/angular/ion-content';
import { LibAlertComponent } from '@kit/alerts/lib-alert.component';
import { RotatedStateDirective } from '@kit/directives/rotated-state.directive';
import { LibHeaderButtonComponent } from '@kit/headers/lib-header-button.component';
import { LibPageHeaderComponent } from '@kit/headers/lib-page-header.component';
import { AddOutline24IconComponent } from '@kit/icons/add-outline-24-icon.component';
import { ArrowTriangleDownIconComponent } from '@kit/icons/arrow-triangle-down-icon.component';
import { ListCheckOutline24IconComponent } from '@kit/icons/list-check-outline-24-icon.component';
import { LibChecklistProgressBadgeComponent } from '@kit/people/lib-checklist-progress-badge.component';
import { TranslatePipe } from '@ngx-translate/core';
import { CheckListAdditionsService } from './check-list-additions.service';
import { CheckListCountersComponent } from './check-list-counters.component';
import { CheckListItemActionsService } from './check-list-item-actions.service';
import { CheckListPageViewModel } from './check-list-page.view-model';
import { CheckPointUseCase } from './check-point.use-case';
import { ExpandedHeaders, headersIds } from './expanded-headers';
import { CheckListItemComponent } from './item/check-list-item.component';

@Component({
  selector: 'page-check-list',
  imports: [
    ActionErrorAlertComponent,
    AddOutline24IconComponent,
    ArrowTriangleDownIconComponent,
    CheckListCountersComponent,
    CheckListItemComponent,
    EmptyNoticeComponent,
    FabButtonComponent,
    IonContent,
    LibAlertComponent,
    LibChecklistProgressBadgeComponent,
    LibHeaderButtonComponent,
    LibPageHeaderComponent,
    LoadFailedComponent,
    RefresherComponent,
    RotatedStateDirective,
    StoredCopyNoticeComponent,
    TranslatePipe,
  ],
  providers: [
    CheckListAdditionsService,
    CheckListItemActionsService,
    CheckListPageViewModel,
    CheckPointUseCase,
    QueuedActionMenu,
  ],
  templateUrl: './check-list.page.html',
  styleUrl: './check-list.page.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CheckListPage {
  private readonly destroyRef = inject(DestroyRef);
  private readonly expandedHeaders = inject(ExpandedHeaders);
  private readonly loaderProvider = inject(LoaderProvider);
  private readonly navService = inject(NavService);
  private readonly networkService = inject(NetworkService);
  protected readonly additions = inject(CheckListAdditionsService);
  protected readonly checkPointUseCase = inject(CheckPointUseCase);
  protected readonly vm = inject(CheckListPageViewModel);

  private readonly expandedState = toSignal(this.expandedHeaders.headersIsExpandedState$, {
    requireSync: true,
  });
  protected readonly EmptyIcon = ListCheckOutline24IconComponent;
  protected readonly isArrowPresent = computed(() =>
    this.vm.items().some(({ item_type }) => item_type === 'header'),
  );
  protected readonly isArrowDown = computed(() =>
    headersIds(this.vm.items()).some((id) => this.expandedState()[id]),
  );
  private readonly errorAlert = viewChild.required(ActionErrorAlertComponent);

  protected readonly removeActiveAsyncAction = () => this.checkPointUseCase.removeActiveAsyncAction();
  protected readonly reload = () => this.vm.getCheckList();

  constructor() {
    this.checkPointUseCase.actionInError$
      .pipe(takeUntilDestroyed())
      .subscribe((action) => this.errorAlert().explain(action));
    void this.loaderProvider.during(() => this.open());
  }

  protected retry(): void {
    void this.loaderProvider.during(() => this.open());
  }

  protected toggleAll(): void {
    this.expandedHeaders.toggleAll(this.vm.items());
  }

  protected dismiss(): void {
    this.navService.back();
  }

  private async open(): Promise<void> {
    const opening = this.vm.init();
    // A ticket that is known is renewed while the agent works: the overlay would cover a list that has come already.
    if (this.vm.issue() || (await opening)) await this.vm.getCheckList();
    // The agent may have gone back already. Without a network the page says that the phone has no copy.
    else if (!this.destroyRef.destroyed && this.networkService.hasConnection()) this.dismiss();
  }
}
