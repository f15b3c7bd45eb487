import { inject, Injectable } from '@angular/core';
import { ErrorTrackerService } from '@app/core/error-tracker/error-tracker.service';
import { SignedInSession } from '@app/core/session/signed-in-session';
import { AlertService } from '@app/core/ui/alert.service';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { OpenScreen } from '@app/core/ui/open-screen';
import type { AttachmentRecord } from '@app/models/attachment';
import { IssuesService } from '@app/services/issues/issues.service';
import { DeviceFileOpener } from '@device/file-opener/device-file-opener';
import { NoAppForFileError } from '@device/file-opener/no-app-for-file-error';
import type { DeviceFileError } from '@device/files/device-file-error';
import { DeviceFiles } from '@device/files/device-files';
import { DeviceShare } from '@device/share/device-share';
import { PlatformDefinitionService } from '@kit/services/platform-definition.service';
import { TranslateService } from '@ngx-translate/core';
import { FilesManagerService } from './files-manager.service';

/** The record to which an attachment belongs, as the server's paths name it. */
export interface AttachmentOwner {
  id: number;
  name: string;
}

type OpenedAttachment = Pick<
  AttachmentRecord,
  'id' | 'sequential_id' | 'attachment_file_name' | 'attachment_content_type'
>;

/**
 * Opens attachments in the app that the phone has for their type. An attachment is downloaded once and then opens
 * offline too.
 */
@Injectable({ providedIn: 'root' })
export class AttachmentOpener {
  private readonly filesManager = inject(FilesManagerService);
  private readonly deviceFiles = inject(DeviceFiles);
  private readonly fileOpener = inject(DeviceFileOpener);
  private readonly share = inject(DeviceShare);
  private readonly platform = inject(PlatformDefinitionService);
  private readonly issuesService = inject(IssuesService);
  private readonly signedInSession = inject(SignedInSession);
  private readonly loader = inject(LoaderProvider);
  private readonly openScreen = inject(OpenScreen);
  private readonly alertService = inject(AlertService);
  private readonly errorTracker = inject(ErrorTrackerService);
  private readonly translate = inject(TranslateService);

  async showAttachmentFile(resourceInfo: AttachmentOwner, attachment: OpenedAttachment): Promise<void> {
    const { ended } = this.signedInSession;
    const left = this.openScreen.signal;
    await this.loader.during(async () => {
      try {
        const uri = await this.localCopy(resourceInfo, attachment, ended);
        if (!ended.aborted && !left.aborted) void this.openFileFromSystemHandler(attachment)(uri);
      } catch (error) {
        if (ended.aborted) return;
        const { code, data = {} } = error as Partial<DeviceFileError>;
        const { exception, httpStatus } = data;
        const extra = { attachmentId: attachment.id, resourceInfo, code, exception, httpStatus };
        this.errorTracker.sendError(error, extra);
        if (!left.aborted) void this.showOpenFailAlert();
      }
    });
  }

  /** Returns a function that opens the local file of this attachment. */
  openFileFromSystemHandler({
    attachment_content_type: mimeType,
  }: Pick<AttachmentRecord, 'attachment_content_type'>): (uri: string) => Promise<void> {
    return async (uri) => {
      try {
        await this.fileOpener.open(uri, mimeType);
      } catch (error) {
        if (error instanceof NoAppForFileError && this.platform.isIos()) await this.share.shareFile(uri);
        else await this.showOpenFailAlert();
      }
    };
  }

  private async localCopy(
    { id, name }: AttachmentOwner,
    attachment: OpenedAttachment,
    signal: AbortSignal,
  ): Promise<string> {
    const uri = await this.filesManager.attachmentUri(attachment.id, attachment.attachment_file_name);
    if (await this.deviceFiles.exists(uri)) return uri;

    const answer = await this.issuesService.getAttachment(id, name, attachment.sequential_id);
    if (!answer?.url) throw new Error('Attachment download url is missing');
    await this.deviceFiles.download(answer.url, uri, { signal });
    return uri;
  }

  private async showOpenFailAlert(): Promise<void> {
    await this.alertService.showCustomError(
      this.translate.instant('pages.attachments.open-fail') as string,
      '',
    );
  }
}
