import { ChangeDetectionStrategy, Component, computed, DOCUMENT, effect, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { CacheState, entriesOf } from '@app/services/offline-cache/issue-cache-entry';
import { IssuesCacheService } from '@app/services/offline-cache/issues-cache.service';
import { OfflineCacheSheets } from '@app/services/offline-cache/offline-cache-sheets';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { CloudCheckError24IconComponent } from '@kit/icons/cloud-check-error-24-icon.component';
import { LibIconButtonComponent } from '@kit/rows/lib-icon-button.component';
import { TranslatePipe } from '@ngx-translate/core';

/** How many tickets are being saved for offline work. When none are, how many have failed. */
@Component({
  selector: 'app-offline-header-indicator',
  imports: [CloudCheckError24IconComponent, IonSpinner, LibIconButtonComponent, TranslatePipe],
  template: `
    @if (loadingCount() || errorsCount()) {
      <lib-icon-button
        class="flat"
        data-testid="offline-indicator"
        [attr.aria-label]="
          ('modals.offline-modals.heading' | translate) + ': ' + (loadingCount() || errorsCount())
        "
        (click)="sheets.openRequestsList()"
      >
        @if (loadingCount(); as count) {
          <ion-spinner aria-hidden="true" name="circular" />
          {{ count }}
        } @else {
          <cloud-check-error-24-icon width="14" height="14" />
          {{ errorsCount() }}
        }
      </lib-icon-button>
    }
  `,
  styles: `
    lib-icon-button {
      --width: 34px;
      --height: 28px;
      gap: 3px;
      font-size: var(--text-small-size);
      font-weight: 600;
      color: var(--TEXT_FAINT_ON_LIGHT);
    }
    ion-spinner {
      width: 14px;
      height: 14px;
    }
    cloud-check-error-24-icon {
      color: var(--ICON_CRITIC_ON_LIGHT);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OfflineHeaderIndicator {
  private readonly document = inject(DOCUMENT);
  protected readonly sheets = inject(OfflineCacheSheets);
  private readonly cache = toSignal(inject(IssuesCacheService).fullCache$, { initialValue: {} });

  protected readonly loadingCount = computed(() => this.count(CacheState.LOADING, CacheState.QUEUED));
  protected readonly errorsCount = computed(() => this.count(CacheState.ERROR));

  constructor() {
    effect(() => {
      if (!this.loadingCount() && !this.errorsCount()) this.closeEmptySheet();
    });
  }

  private count(...states: CacheState[]): number {
    return entriesOf(this.cache()).filter(([, { state }]) => states.includes(state)).length;
  }

  private closeEmptySheet(): void {
    void this.document.querySelector<HTMLIonModalElement>('ion-modal.requests-list-modal')?.dismiss();
  }
}
