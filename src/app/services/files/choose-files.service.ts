import { inject, Injectable } from '@angular/core';
import { ToastsService } from '@app/core/ui/toasts.service';
import { type ChosenFile, DeviceFileChooser } from '@device/file-chooser/device-file-chooser';
import { DeviceForegroundService } from '@device/foreground-service/device-foreground-service';
import { TranslateService } from '@ngx-translate/core';

const NOTIFICATION_TITLE = 'Wexlon';
const NOTIFICATION_ICON = 'icon';

/** Lets the agent pick files from the phone. */
@Injectable({ providedIn: 'root' })
export class ChooseFilesService {
  private readonly fileChooser = inject(DeviceFileChooser);
  private readonly foregroundService = inject(DeviceForegroundService);
  private readonly toasts = inject(ToastsService);
  private readonly translate = inject(TranslateService);

  /**
   * Returns an empty list when nothing was chosen, or nothing that can be read. On Android the files come as
   * descriptions, which `FileInfoService` takes too.
   */
  async chooseFile(): Promise<(File | ChosenFile)[]> {
    try {
      await this.keepAppAlive();
      return await this.fileChooser.choose();
    } catch (error) {
      console.warn('The chosen files could not be taken', error);
      const message = this.translate.instant('modals.add-attachments.unreadable') as string;
      void this.toasts.showErrorToast({ message });
      return [];
    } finally {
      await this.foregroundService.stop().catch(() => undefined);
    }
  }

  /** Android may end the app while its file chooser is open. If that can't be prevented, the agent can still choose. */
  private async keepAppAlive(): Promise<void> {
    const text = this.translate.instant('providers.choose-files-service.notification-description') as string;
    await this.foregroundService
      .start(NOTIFICATION_TITLE, text, NOTIFICATION_ICON)
      .catch((error: unknown) => console.warn('The app may be ended while files are chosen', error));
  }
}
