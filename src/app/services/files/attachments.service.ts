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

/** Uploads files. All uploads of the app go through it. */
@Injectable({ providedIn: 'root' })
export class AttachmentsService implements KitAttachmentsService {
  private readonly fileDataReader = inject(FileDataReader);
  private readonly httpClient = inject(HttpClientService);
  private readonly alertService = inject(AlertService);
  private readonly translate = inject(TranslateService);
  private readonly injector = inject(Injector);

  /**
   * Uploads a file as a temporary attachment and returns its `id`, which a change of a ticket then names. The caller
   * shows failures. Rejects only when the file can't be read.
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
   * Lets the agent choose files and describe them. Returns nothing when they went back.
   *
   * @param send uploads the files and returns whether that worked. Until then the page stays open.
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
