import { inject, Injectable, Injector } from '@angular/core';
import type { OfflineCacheSheets } from '@app/services/offline-cache/offline-cache-sheets';
import type { OfflineQueueNotificationsService } from '@app/services/offline-cache/offline-queue-notifications.service';
import type { ModalOptions } from '@ionic/angular';
import { ModalController } from '@ionic/angular/modal-controller';

@Injectable({ providedIn: 'root' })
export class OfflineCacheSheetsController implements OfflineCacheSheets {
  private readonly modalController = inject(ModalController);
  private readonly injector = inject(Injector);

  async openDetails(issueSequentialId: number, canGoBack = false): Promise<boolean> {
    const notifications = await this.notifications();
    // The first of two quick taps has opened the sheet. `true` keeps the caller from closing the list below it.
    if (notifications.isDetailsModalOpen) return true;
    notifications.setDetailsModalState(true);
    try {
      const { IssueOfflineDetailsModalComponent: component } =
        await import('./issue-offline-details-modal.component');
      return await this.show({
        component,
        componentProps: { issueSequentialId, canGoBack },
        cssClass: ['modal-sheet', 'offline-issue-details-modal'],
        breakpoints: [0, 0.5, 1],
        initialBreakpoint: 0.5,
      });
    } finally {
      notifications.setDetailsModalState(false);
    }
  }

  async openRequestsList(): Promise<void> {
    const notifications = await this.notifications();
    if (notifications.isRequestsModalOpen) return;
    notifications.setRequestsModalState(true);
    try {
      const { RequestsListModalComponent: component } = await import('./requests-list-modal.component');
      await this.show({
        component,
        cssClass: ['modal-sheet', 'requests-list-modal'],
        breakpoints: [0, 0.4, 1],
        initialBreakpoint: 0.4,
      });
    } finally {
      notifications.setRequestsModalState(false);
    }
  }

  /** Loaded late, since the sign-in page imports this file. */
  private async notifications(): Promise<OfflineQueueNotificationsService> {
    const service = await import('@app/services/offline-cache/offline-queue-notifications.service');
    return this.injector.get(service.OfflineQueueNotificationsService);
  }

  private async show(options: ModalOptions): Promise<boolean> {
    const sheet = await this.modalController.create(options);
    await sheet.present();
    return (await sheet.onDidDismiss<boolean>()).data === true;
  }
}
