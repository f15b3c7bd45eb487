import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  output,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Environment } from '@app/core/configuration/environment';
import { injectLater } from '@app/core/ui/inject-later';
import { NavService } from '@app/core/ui/nav.service';
import { TruncateNumberPipe } from '@app/pipes/truncate-number.pipe';
import { EventsStateService } from '@app/services/notifications/events-state.service';
import { CodeScannerService } from '@app/services/scanner/code-scanner.service';
import { NavController } from '@ionic/angular/nav-controller';
import { LongPressDirective } from '@kit/directives/long-press.directive';
import { LibFooterItemComponent } from '@kit/footer/lib-footer-item.component';
import { LibFooterComponent } from '@kit/footer/lib-footer.component';
import { AddOutline24IconComponent } from '@kit/icons/add-outline-24-icon.component';
import { MenuOutline28IconComponent } from '@kit/icons/menu-outline-28-icon.component';
import { NotificationOutline28IconComponent } from '@kit/icons/notification-outline-28-icon.component';
import { QrCodeOutline28IconComponent } from '@kit/icons/qr-code-outline-28-icon.component';
import { ScanQrNfcOutline24IconComponent } from '@kit/icons/scan-qr-nfc-outline-24-icon.component';
import { SearchOutline28IconComponent } from '@kit/icons/search-outline-28-icon.component';
import { LibBadgeComponent } from '@kit/people/lib-badge.component';
import { LibCombinedBadgesComponent } from '@kit/people/lib-combined-badges.component';
import { TranslatePipe } from '@ngx-translate/core';

const FEED = '/events-redesign';
const OLD_FEED = '/events';

/** The footer below lists of tickets: side menu, new ticket, and notifications with their counters. */
@Component({
  selector: 'app-list-footer',
  imports: [
    AddOutline24IconComponent,
    LibBadgeComponent,
    LibCombinedBadgesComponent,
    LibFooterComponent,
    LibFooterItemComponent,
    LongPressDirective,
    MenuOutline28IconComponent,
    NotificationOutline28IconComponent,
    QrCodeOutline28IconComponent,
    ScanQrNfcOutline24IconComponent,
    SearchOutline28IconComponent,
    TranslatePipe,
    TruncateNumberPipe,
  ],
  template: `
    @let events = counters();
    <lib-footer>
      <lib-footer-item
        class="way-out"
        data-testid="footer-menu"
        [attr.aria-label]="'components.sidebar-menu.open' | translate"
        (click)="navService.openMenu()"
      >
        <menu-outline-28-icon width="28" height="28" />
      </lib-footer-item>
      @if (canSearch()) {
        <lib-footer-item
          data-testid="search"
          [attr.aria-label]="'defaults.search' | translate"
          (click)="openSearch()"
        >
          <search-outline-28-icon width="28" height="28" />
        </lib-footer-item>
      }
      <lib-footer-item
        center
        data-testid="create-issue"
        [hidden]="!canCreate()"
        [attr.aria-label]="'components.list-footer.new-ticket' | translate"
        (click)="createIssue.emit()"
      >
        <add-outline-24-icon width="28" height="28" />
      </lib-footer-item>
      <lib-footer-item
        data-testid="notifications"
        longPress
        [dotIndicator]="events.unviewedEventsExists"
        [attr.aria-label]="'components.list-footer.notifications' | translate"
        (click)="openEventsList(FEED)"
        (press)="openOldFeed()"
      >
        <notification-outline-28-icon width="28" height="28" />
        @if (hasCounts()) {
          <lib-combined-badges>
            @if (events.unreadEventsCount; as count) {
              <lib-badge>{{ count | truncateNumber }}</lib-badge>
            }
            @if (events.executableEventsCount; as count) {
              <lib-badge class="executable">{{ count | truncateNumber }}</lib-badge>
            }
          </lib-combined-badges>
        }
      </lib-footer-item>
      @if (canScan()) {
        <lib-footer-item
          data-testid="scan"
          [attr.aria-label]="'pages.scanner.scan-button' | translate"
          (click)="scan()"
        >
          @if (nfcAvailable) {
            <scan-qr-nfc-outline-24-icon width="28" height="28" />
          } @else {
            <qr-code-outline-28-icon width="28" height="28" />
          }
        </lib-footer-item>
      }
    </lib-footer>
  `,
  styles: `
    .executable {
      --badge-background: var(--critical);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ListFooterComponent {
  private readonly scannerUseCase = injectLater(() =>
    import('@app/services/scanner/qr-code-scanner.use-case').then((m) => m.QrCodeScannerUseCase),
  );
  protected readonly nfcAvailable = inject(CodeScannerService).nfcAvailable;
  private readonly environment = inject(Environment);
  private readonly eventsStateService = inject(EventsStateService);
  private readonly navController = inject(NavController);
  protected readonly navService = inject(NavService);

  readonly canCreate = input(false);
  /** Adds a button that opens a ticket or equipment by its tag. */
  readonly canScan = input(false, { transform: booleanAttribute });
  /** Adds a button that searches all tickets. */
  readonly canSearch = input(false, { transform: booleanAttribute });
  readonly createIssue = output();

  protected readonly FEED = FEED;
  protected readonly counters = toSignal(this.eventsStateService.state$, { requireSync: true });
  protected readonly hasCounts = computed(
    () => this.counters().unreadEventsCount > 0 || this.counters().executableEventsCount > 0,
  );

  protected openSearch(): void {
    void this.navController.navigateForward('/search-form');
  }

  protected openEventsList(address: string): void {
    this.eventsStateService.setEventsViewed();
    void this.navController.navigateForward(address);
  }

  /** Only builds for developers have the older page. */
  protected openOldFeed(): void {
    if (!this.environment.isProduction()) this.openEventsList(OLD_FEED);
  }

  protected async scan(): Promise<void> {
    await (await this.scannerUseCase()).execute();
  }
}
