import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, DestroyRef, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { StoredCopyNoticeComponent } from '@app/components/stored-copy-notice/stored-copy-notice.component';
import { OfflineStateIndicatorComponent } from '@app/components/offline-cache/offline-state-indicator.component';
import { ClosesWithPageDirective } from '@app/directives/closes-with-page.directive';
import type { ActivitySource } from '@app/models/activity-source';
import type { Issue } from '@app/models/issue';
import { HistoryEventsRepository } from '@app/data/repositories/history-events.repository';
import { SideMenuDirective } from '@app/directives/side-menu.directive';
import { IssuesCacheService } from '@app/services/offline-cache/issues-cache.service';
import { RecordAbsenceComponent } from '@app/components/record-absence/record-absence.component';
import { RefresherComponent } from '@app/components/refresher/refresher.component';
import { afterPaint } from '@app/core/ui/after-paint';
import { EventsBus } from '@app/core/ui/events-bus';
import { NavService } from '@app/core/ui/nav.service';
import { injectRouteNumber } from '@app/core/ui/route-number';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonPopover } from '@ionic/angular/ion-popover';
import { NavController } from '@ionic/angular/nav-controller';
import { LibHeaderButtonComponent } from '@kit/headers/lib-header-button.component';
import { LibPageHeaderComponent } from '@kit/headers/lib-page-header.component';
import { MoreVerticalIconComponent } from '@kit/icons/more-vertical-icon.component';
import { PlaceOutline24IconComponent } from '@kit/icons/place-outline-24-icon.component';
import { TranslatePipe } from '@ngx-translate/core';
import type { Subscription } from 'rxjs';
import { IssueCardBodySliderComponent } from './body-slider/issue-card-body-slider.component';
import { IssueCardFooterComponent } from './frame/issue-card-footer.component';
import { IssueCardHeaderComponent } from './frame/issue-card-header.component';
import { IssueCardRateModalComponent } from './frame/issue-card-rate-modal.component';
import { OptionsPopupContentComponent } from './frame/options-popup-content.component';
import { IssueCardViewModel } from './issue-card.view-model';
import { IssueCardAssigneeWidgetComponent } from './people-widgets/issue-card-assignee-widget.component';
import { IssueCardCoexecutorsWidgetComponent } from './people-widgets/issue-card-coexecutors-widget.component';
import { IssueCardObserversWidgetComponent } from './people-widgets/issue-card-observers-widget.component';
import { IssueCardDocumentsWidgetComponent } from './work-widgets/issue-card-documents-widget.component';
import { IssueCardPrintedFormsWidgetComponent } from './work-widgets/issue-card-printed-forms-widget.component';
import { IssueCardTimeEntriesWidgetComponent } from './work-widgets/issue-card-time-entries-widget.component';
import './refresher-icon';

/** The parts of a card: its slides, the people and links, and the hidden slides. */
const PARTS = 3;

@Component({
  selector: 'app-issue-card-page',
  imports: [
    ClosesWithPageDirective,
    IonContent,
    IonFooter,
    IonPopover,
    IssueCardAssigneeWidgetComponent,
    IssueCardBodySliderComponent,
    IssueCardCoexecutorsWidgetComponent,
    IssueCardDocumentsWidgetComponent,
    IssueCardFooterComponent,
    IssueCardHeaderComponent,
    IssueCardObserversWidgetComponent,
    IssueCardPrintedFormsWidgetComponent,
    IssueCardRateModalComponent,
    IssueCardTimeEntriesWidgetComponent,
    LibHeaderButtonComponent,
    LibPageHeaderComponent,
    MoreVerticalIconComponent,
    NgTemplateOutlet,
    OfflineStateIndicatorComponent,
    OptionsPopupContentComponent,
    PlaceOutline24IconComponent,
    RecordAbsenceComponent,
    RefresherComponent,
    StoredCopyNoticeComponent,
    TranslatePipe,
  ],
  hostDirectives: [SideMenuDirective],
  providers: [IssueCardViewModel],
  templateUrl: './issue-card.page.html',
  styleUrl: './issue-card.page.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IssueCardPage {
  protected readonly vm = inject(IssueCardViewModel);
  private readonly destroyRef = inject(DestroyRef);
  private readonly eventsBus = inject(EventsBus);
  private readonly historyEventsRepository = inject(HistoryEventsRepository);
  private readonly navController = inject(NavController);
  private readonly navService = inject(NavService);

  protected readonly STATUS_CHANGE_ACTIVITY_SOURCE: ActivitySource = 'mobile_card';
  protected readonly PARTS = PARTS;
  protected readonly issueSequentialId = injectRouteNumber();
  protected readonly issue = toSignal(this.vm.issue$, { requireSync: true });
  protected readonly isFullCached = toSignal(
    inject(IssuesCacheService).isFullCached$(this.issueSequentialId),
  );

  protected readonly isOptionsOpen = signal(false);
  /** How many parts are drawn. The agent reads the first ones while a slow phone still draws the others. */
  protected readonly drawnParts = signal(0);

  /** Set when any ticket has changed, since the event doesn't name the ticket. */
  private needToReloadIssue = false;
  private changes?: Subscription;

  protected readonly reload = () => this.vm.getIssue();

  constructor() {
    this.vm.issueSequentialId = this.issueSequentialId;
    this.destroyRef.onDestroy(() => this.changes?.unsubscribe());
    void this.open();
  }

  async ionViewWillEnter(): Promise<void> {
    // Drawn only now, since the page was not visible before.
    if (!this.drawnParts()) this.drawParts(1);
    if (this.needToReloadIssue) await this.vm.loadIssue();
  }

  async ionViewDidEnter(): Promise<void> {
    // Drawn only now, so that the page opens quickly.
    this.drawParts(PARTS);
    // Loads what the agent is likely to open next. A failure is not told, since the page loads it again.
    await Promise.all([
      import('./history-events/history-events.page').catch(() => undefined),
      this.historyEventsRepository.loadAhead(this.issueSequentialId),
    ]);
  }

  protected goBack(): void {
    this.navService.back();
  }

  protected showOnMap({ id }: Issue): void {
    void this.navController.navigateForward(['/issues-map', { issueId: id }]);
  }

  private drawParts(count: number): void {
    if (this.drawnParts() >= count) return;
    afterPaint(() => {
      this.drawnParts.update((drawn) => Math.min(drawn + 1, PARTS));
      this.drawParts(count);
    });
  }

  private async open(): Promise<void> {
    await this.vm.init();
    // The agent may have gone back already.
    if (this.destroyRef.destroyed) return;
    this.changes = this.eventsBus.subscribe('outdated:issue_item', () => (this.needToReloadIssue = true));
  }
}
