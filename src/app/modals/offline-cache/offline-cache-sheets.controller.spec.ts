import { TestBed } from '@angular/core/testing';
import { OfflineQueueNotificationsService } from '@app/services/offline-cache/offline-queue-notifications.service';
import { ModalController } from '@ionic/angular/modal-controller';
import { OfflineCacheSheetsController } from './offline-cache-sheets.controller';

describe('OfflineCacheSheetsController', () => {
  it('opens one sheet at two quick taps, and leaves the list below it to the first', async () => {
    const notifications = {
      isDetailsModalOpen: false,
      setDetailsModalState(isOpen: boolean) {
        this.isDetailsModalOpen = isOpen;
      },
    };
    const sheet = { present: vi.fn(), onDidDismiss: () => Promise.resolve({ data: false }) };
    TestBed.configureTestingModule({
      providers: [
        { provide: OfflineQueueNotificationsService, useValue: notifications },
        { provide: ModalController, useValue: { create: () => Promise.resolve(sheet) } },
      ],
    });
    const sheets = TestBed.inject(OfflineCacheSheetsController);
    expect(await Promise.all([sheets.openDetails(7, true), sheets.openDetails(7, true)])).toEqual([
      false,
      true,
    ]);
    expect(sheet.present).toHaveBeenCalledTimes(1);
  });
});
