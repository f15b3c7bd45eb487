import {
  ChangeDetectionStrategy,
  Component,
  computed,
  type ElementRef,
  inject,
  type OnInit,
  signal,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { reloadWhenUnanswered } from '@app/core/lists/reload-when-unanswered';
import { SeenRecords } from '@app/core/records/seen-records';
import { safeJsonParse } from '@app/core/shared/safe-json-parse';
import { EventsBus } from '@app/core/ui/events-bus';
import { NearEndComponent } from '@app/components/list-end/near-end.component';
import { LoadFailedComponent } from '@app/components/list-end/load-failed.component';
import { StoredCopyNoticeComponent } from '@app/components/stored-copy-notice/stored-copy-notice.component';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { NavService } from '@app/core/ui/nav.service';
import { injectRouteNumber } from '@app/core/ui/route-number';
import { HistoryEventsRepository } from '@app/data/repositories/history-events.repository';
import { isWholeTicket } from '@app/data/repositories/issue-changes';
import type { Issue } from '@app/models/issue';
import { AsyncActionState, AsyncActionType } from '@app/models/offline-actions/async-action.base';
import { IssueModel } from '@app/services/issues/issue.model';
import { FollowedActions } from '@app/services/offline-actions/followed-actions.service';
import { PermissionsService } from '@app/services/permissions/permissions.service';
import type { ViewDidEnter, ViewDidLeave } from '@ionic/angular';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { NavController } from '@ionic/angular/nav-controller';
import { KeyboardFlyingDirective } from '@kit/directives/keyboard-flying.directive';
import { WithSwipeBackDirective } from '@kit/directives/with-swipe-back.directive';
import { LibHeaderButtonComponent } from '@kit/headers/lib-header-button.component';
import { EmptyNoticeComponent } from '@app/components/empty-notice/empty-notice.component';
import { LibPageHeaderComponent } from '@kit/headers/lib-page-header.component';
import { MessagesOutline24IconComponent } from '@kit/icons/messages-outline-24-icon.component';
import { LibBubblesLoaderComponent } from '@kit/loaders/lib-bubbles-loader.component';
import { SanitizerPipe } from '@kit/pipes/sanitizer.pipe';
import { PlatformDefinitionService } from '@kit/services/platform-definition.service';
import { TranslatePipe } from '@ngx-translate/core';
import { map } from 'rxjs';
import type { InitialAttachment } from './comment-form/comment-form.view-model';
import { CreateCommentFormComponent } from './comment-form/create-comment-form.component';
import { EventMessageItemComponent } from './message/event-message-item.component';
import { KeepsPlaceDirective } from './message/keeps-place.directive';
import { QueuedEventPipe } from './message/queued-event.pipe';

/** How far the rubber band of iOS is pulled when the agent asks for newer messages. */
const PULL_PX = 60;
const SCROLL_DELAY_MS = 500;

/**
 * The conversation about a ticket. Its scrolling starts at the newest message, at the bottom, so that older ones
 * come in at the top without moving what the agent reads.
 */
@Component({
  selector: 'page-history-events',
  imports: [
    CreateCommentFormComponent,
    EmptyNoticeComponent,
    EventMessageItemComponent,
    KeepsPlaceDirective,
    KeyboardFlyingDirective,
    LibBubblesLoaderComponent,
    LibHeaderButtonComponent,
    LibPageHeaderComponent,
    LoadFailedComponent,
    NearEndComponent,
    QueuedEventPipe,
    SanitizerPipe,
    StoredCopyNoticeComponent,
    TranslatePipe,
    WithSwipeBackDirective,
  ],
  templateUrl: './history-events.page.html',
  styleUrl: './history-events.page.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HistoryEventsPage implements OnInit, ViewDidEnter, ViewDidLeave {
  private readonly historyEventsRepository = inject(HistoryEventsRepository);
  private readonly issueModel = inject(IssueModel);
  private readonly eventsBus = inject(EventsBus);
  private readonly loaderProvider = inject(LoaderProvider);
  private readonly navService = inject(NavService);
  private readonly navController = inject(NavController);
  private readonly permissionsService = inject(PermissionsService);
  private readonly seenRecords = inject(SeenRecords);
  private readonly routerOutlet = inject(IonRouterOutlet);
  private readonly params = inject(ActivatedRoute).snapshot.paramMap;

  protected readonly EMPTY_ICON = MessagesOutline24IconComponent;
  protected readonly isIos = inject(PlatformDefinitionService).isIos();
  protected readonly issueSequentialId = injectRouteNumber();
  protected readonly initialAttachments = this.readInitialAttachments();

  protected readonly issue = signal(this.knownIssue());
  protected readonly mayComment = computed(() =>
    this.permissionsService.hasPermission('add_comments', this.issue()),
  );
  /** The comments are drawn first, since the agent opens the page to read them. */
  protected readonly isFormDrawn = signal(false);
  protected readonly isLoaded = signal(false);
  protected readonly isNextPageLoading = signal(false);
  private readonly hasPageFailed = signal(false);
  /** Without the ticket no comments are shown. */
  protected readonly hasFailed = computed(() => this.hasPageFailed() || (this.isLoaded() && !this.issue()));
  protected readonly isRefreshing = signal(false);
  protected readonly collectionParams = toSignal(
    this.historyEventsRepository.openHistory(this.issueSequentialId),
    { requireSync: true },
  );
  protected readonly events = computed(() => this.collectionParams().collection);
  /** True also when it is known that there are no comments. */
  protected readonly isKnown = computed(() => this.events().length > 0 || this.collectionParams().isLastPage);
  protected readonly asyncActions = toSignal(
    inject(FollowedActions)
      .all(
        AsyncActionType.COMMENT_CREATE,
        ({ issueSequentialId }) => issueSequentialId === this.issueSequentialId,
      )
      .pipe(map((actions) => actions.filter(({ state }) => state !== AsyncActionState.SUCCESS))),
    { initialValue: [] },
  );

  private readonly scrollArea = viewChild.required<ElementRef<HTMLElement>>('scrollArea');

  constructor() {
    reloadWhenUnanswered(() => this.handleRefresh());
  }

  ngOnInit(): void {
    // Known comments can be read while the newest are loading.
    void (this.isKnown() ? this.load() : this.loaderProvider.during(() => this.load()));
  }

  /** The framework's swipe would go back while the agent selects text. */
  ionViewDidEnter(): void {
    this.routerOutlet.swipeGesture = false;
    this.isFormDrawn.set(true);
  }

  ionViewDidLeave(): void {
    this.routerOutlet.swipeGesture = this.isIos;
  }

  protected async load(): Promise<void> {
    await Promise.all([this.loadIssue(), this.loadNextPage()]);
    this.isLoaded.set(true);
  }

  protected async loadNextPage(): Promise<void> {
    if (this.isNextPageLoading()) return;
    this.isNextPageLoading.set(true);
    try {
      const isLoaded = await this.historyEventsRepository.loadHistoryEvents(this.issueSequentialId);
      this.hasPageFailed.set(!isLoaded);
    } finally {
      this.isNextPageLoading.set(false);
    }
  }

  /** Returns whether the newest comments were loaded. */
  protected async handleRefresh(): Promise<boolean> {
    if (this.isRefreshing() || !this.isLoaded()) return false;
    this.isRefreshing.set(true);
    try {
      const isRefreshed = await this.historyEventsRepository.refreshEvents(this.issueSequentialId);
      if (isRefreshed) this.hasPageFailed.set(false);
      return isRefreshed;
    } finally {
      this.isRefreshing.set(false);
    }
  }

  /** Only on iOS can a list be pulled beyond its end. */
  protected followPull(): void {
    if (this.isIos && this.scrollArea().nativeElement.scrollTop > PULL_PX) void this.handleRefresh();
  }

  protected handleCommentCreated(): void {
    this.eventsBus.publish('outdated:issue_item');
    setTimeout(() => (this.scrollArea().nativeElement.scrollTop = 0), SCROLL_DELAY_MS);
  }

  protected openIssueFiles(): void {
    void this.navController.navigateForward(['/issues', this.issueSequentialId, 'attachments']);
  }

  protected dismiss(): void {
    this.navService.back();
  }

  protected handleBackSwipe(): void {
    if (document.getSelection()?.type !== 'Range') this.dismiss();
  }

  private async loadIssue(): Promise<void> {
    if (!this.issue()) this.issue.set(await this.issueModel.getIssue(this.issueSequentialId));
  }

  /** Usually the ticket's card has shown the ticket. */
  private knownIssue(): Issue | undefined {
    const seen = this.seenRecords.get('issue', this.issueSequentialId);
    return isWholeTicket(seen) ? seen : this.givenIssue();
  }

  /**
   * An address of earlier versions holds the ticket. It may come from outside, so its number must be that of the page.
   */
  private givenIssue(): Issue | undefined {
    const issue = safeJsonParse<Issue | null>(this.params.get('issue'));
    return issue?.sequential_id === this.issueSequentialId ? issue : undefined;
  }

  /** Only files that are on the server: an address from outside must not name files of the phone. */
  private readInitialAttachments(): InitialAttachment[] {
    const entries = safeJsonParse<InitialAttachment[] | null>(this.params.get('initialAttachments'));
    if (!Array.isArray(entries)) return [];
    return entries
      .filter((entry) => Number.isInteger(entry?.fileInfo?.id))
      .map(({ fileInfo: { id, name, size, type } }) => ({ fileInfo: { id, name, size, type } }));
  }
}
