import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActionsPopoverController } from '@app/components/actions-popover/actions-popover.controller';
import { StatesListRowComponent } from '@app/components/offline-cache/states-list-row.component';
import { CacheState, entriesOf } from '@app/services/offline-cache/issue-cache-entry';
import { IssuesCacheService } from '@app/services/offline-cache/issues-cache.service';
import { OfflineCacheSheets } from '@app/services/offline-cache/offline-cache-sheets';
import { IonContent } from '@ionic/angular/ion-content';
import { ModalController } from '@ionic/angular/modal-controller';
import { NavController } from '@ionic/angular/nav-controller';
import { LibSheetModalHeaderButtonComponent } from '@kit/headers/lib-sheet-modal-header-button.component';
import { LibSheetModalHeaderComponent } from '@kit/headers/lib-sheet-modal-header.component';
import { CancelOutline24IconComponent } from '@kit/icons/cancel-outline-24-icon.component';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';

/** The tickets that are still being saved for offline work, and those that could not be. */
@Component({
  selector: 'app-requests-list-modal',
  imports: [
    IonContent,
    LibSheetModalHeaderButtonComponent,
    LibSheetModalHeaderComponent,
    StatesListRowComponent,
    TranslatePipe,
  ],
  template: `
    <lib-sheet-modal-header>
      @if (areAllFailed()) {
        <lib-sheet-modal-header-button left (click)="cancelSaving()">
          {{ 'modals.offline-modals.cancel-saving' | translate }}
        </lib-sheet-modal-header-button>
      }
      <lib-sheet-modal-header-button right (click)="close()">
        {{ 'button.ok' | translate }}
      </lib-sheet-modal-header-button>
    </lib-sheet-modal-header>

    <ion-content>
      <h2>{{ 'modals.offline-modals.heading' | translate }}</h2>
      @for (row of rows(); track row.number) {
        <app-states-list-row
          [state]="row.state"
          [attr.data-testid]="'ticket-' + row.number"
          (loaderClick)="showActions($event, row.number)"
          (reloadClick)="issuesCacheService.reloadIssue(row.number)"
          (goDetails)="openDetails(row.number)"
        >
          <a [href]="'/issues/' + row.number" (click)="openIssue($event, row.number)">#{{ row.number }}</a>
        </app-states-list-row>
      }
    </ion-content>
  `,
  styleUrl: './offline-cache-sheet.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RequestsListModalComponent {
  protected readonly issuesCacheService = inject(IssuesCacheService);
  private readonly sheets = inject(OfflineCacheSheets);
  private readonly actionsPopoverController = inject(ActionsPopoverController);
  private readonly modalController = inject(ModalController);
  private readonly navController = inject(NavController);
  private readonly translate = inject(TranslateService);

  private readonly cache = toSignal(this.issuesCacheService.fullCache$, { initialValue: {} });

  protected readonly rows = computed(() =>
    entriesOf(this.cache())
      .filter(([, { state }]) => state !== CacheState.CACHED)
      .map(([number, { state }]) => ({ number, state }))
      .sort((a, b) => (String(a.number) < String(b.number) ? -1 : 1)),
  );

  protected readonly areAllFailed = computed(() =>
    this.rows().every(({ state }) => state === CacheState.ERROR),
  );

  protected close(): Promise<boolean> {
    return this.modalController.dismiss();
  }

  protected cancelSaving(): void {
    for (const [number, { state }] of entriesOf(this.issuesCacheService.cache)) {
      if (state === CacheState.ERROR) this.issuesCacheService.removeFromCache(number);
    }
  }

  protected async openIssue(event: Event, issueSequentialId: number): Promise<void> {
    event.preventDefault();
    await this.close();
    await this.navController.navigateForward(`/issues/${issueSequentialId}`);
  }

  protected async openDetails(issueSequentialId: number): Promise<void> {
    const isBack = await this.sheets.openDetails(issueSequentialId, true);
    if (!isBack) await this.close();
  }

  protected async showActions(event: Event, issueSequentialId: number): Promise<void> {
    await this.actionsPopoverController.open(event, [
      {
        icon: CancelOutline24IconComponent,
        title: this.translate.instant('button.to-cancel') as string,
        handler: () => this.issuesCacheService.removeFromCache(issueSequentialId),
      },
    ]);
  }
}
