import { inject, Injectable, Injector } from '@angular/core';
import { AlertService } from '@app/core/ui/alert.service';
import { ModalPages } from '@app/core/ui/modal-pages';
import type { AttachmentUpload, AttachmentUploadOptions } from '@kit/attachments/attachment-upload';
import { HttpClientService } from '@kit/http/http-client.service';
import type { HttpClientResult } from '@kit/http/http-client-result';
import type { KitAttachmentsService } from '@kit/tokens';
import { TranslateService } from '@ngx-translate/core';
import { ATTACHMENT_PAGE } from './attachment-page';
import { FileDataReader } from '@app/core/http/file-data.reader';

/** The app's one way to put a file on the server. */
@Injectable({ providedIn: 'root' })
export class AttachmentsService implements KitAttachmentsService {
  private readonly fileDataReader = inject(FileDataReader);
  private readonly httpClient = inject(HttpClientService);
  private readonly alertService = inject(AlertService);
  private readonly translate = inject(TranslateService);
  private readonly injector = inject(Injector);

  /**
   * Returns the id of a temporary attachment, which a change of a ticket then carries in place of the file. The
   * other failures are the caller's to show. Rejects only when the file itself can't be read.
   */
  async uploadAttachment(
    { fileInfo, description, is_public, usagePurpose }: AttachmentUpload,
    options: AttachmentUploadOptions = {},
  ): Promise<HttpClientResult<{ id: number }>> {
    const { name, type } = fileInfo;
    const file = new File([await this.fileDataReader.read(fileInfo)], name, { type });
    const attachment = { attachment: file, description, is_public, usage_purpose: usagePurpose };
    const body = { temp_attachment: { attachment } };
    return this.httpClient.postForm('temp_attachments', body, {
      ...options,
      withRetry: true,
      errorHandleCodes: [401, 402, 403],
    });
  }

  async confirmDeletion(handler: () => void): Promise<void> {
    const text = (key: string) => this.translate.instant(key) as string;
    await this.alertService.showCustomError(
      text('pages.attachments.delete-file'),
      text('pages.attachments.delete-file-confirmation'),
      [
        { text: text('button.to-cancel'), role: 'cancel' },
        { text: text('button.delete'), handler },
      ],
    );
  }

  /**
   * Lets the agent gather files under one description. Nothing when they gave up.
   *
   * @param send answers whether the files are on the server. Until then the agent keeps what they gathered.
   */
  async addAttachments(
    send?: (attachments: AttachmentUpload[]) => Promise<boolean>,
  ): Promise<AttachmentUpload[] | undefined> {
    const component = await this.injector.get(ATTACHMENT_PAGE)();
    const given = await this.injector.get(ModalPages).open<AttachmentUpload[]>(component, { send });
    const attachments = given?.filter(({ fileInfo }) => fileInfo);
    return attachments?.length ? attachments : undefined;
  }
}
