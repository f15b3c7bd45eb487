import { inject, Injectable } from '@angular/core';
import type { OfflineCacheSheets } from '@app/services/offline-cache/offline-cache-sheets';
import { OfflineQueueNotificationsService } from '@app/services/offline-cache/offline-queue-notifications.service';
import type { ModalOptions } from '@ionic/angular';
import { ModalController } from '@ionic/angular/modal-controller';

@Injectable({ providedIn: 'root' })
export class OfflineCacheSheetsController implements OfflineCacheSheets {
  private readonly modalController = inject(ModalController);
  private readonly notifications = inject(OfflineQueueNotificationsService);

  async openDetails(issueSequentialId: number, canGoBack = false): Promise<boolean> {
    if (this.notifications.isDetailsModalOpen) return false;
    this.notifications.setDetailsModalState(true);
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
      this.notifications.setDetailsModalState(false);
    }
  }

  async openRequestsList(): Promise<void> {
    if (this.notifications.isRequestsModalOpen) return;
    this.notifications.setRequestsModalState(true);
    try {
      const { RequestsListModalComponent: component } = await import('./requests-list-modal.component');
      await this.show({
        component,
        cssClass: ['modal-sheet', 'requests-list-modal'],
        breakpoints: [0, 0.4, 1],
        initialBreakpoint: 0.4,
      });
    } finally {
      this.notifications.setRequestsModalState(false);
    }
  }

  private async show(options: ModalOptions): Promise<boolean> {
    const sheet = await this.modalController.create(options);
    await sheet.present();
    return (await sheet.onDidDismiss<boolean>()).data === true;
  }
}
