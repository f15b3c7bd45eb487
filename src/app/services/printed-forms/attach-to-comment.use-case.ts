import { inject, Injectable } from '@angular/core';
import { NetworkService } from '@app/core/network/network.service';
import { OpenScreen } from '@app/core/ui/open-screen';
import { refusalText } from '@app/core/ui/refusal-text';
import { ToastsService } from '@app/core/ui/toasts.service';
import { PrintedFormsApiSource } from '@app/data/api-sources/printed-forms.api-source';
import type { FileInfo } from '@kit/attachments/attachment-upload';
import { TranslateService } from '@ngx-translate/core';
import { PrintedFormChannel } from './printed-form-channel';

interface TemporaryAttachment {
  id: number;
  fileName: string;
  fileSize: number;
  fileType: string;
}

export type GeneratedAttachment = Pick<FileInfo, 'id' | 'name' | 'size' | 'type'>;

const WEBSOCKET_RESPONSE_TIMEOUT = 30_000;
const ERROR_TOAST_DURATION = 10_000;

/** Lets the server make a document of a ticket, to be attached to the agent's next comment. */
@Injectable({ providedIn: 'root' })
export class AttachToCommentUseCase {
  private readonly channel = inject(PrintedFormChannel);
  private readonly networkService = inject(NetworkService);
  private readonly openScreen = inject(OpenScreen);
  private readonly printedFormsApiSource = inject(PrintedFormsApiSource);
  private readonly toastsService = inject(ToastsService);
  private readonly translate = inject(TranslateService);

  /** Returns nothing when there is no file, of which the agent has been told, or when the agent has left. */
  async execute(
    issueSequentialId: number,
    formSequentialId: number,
  ): Promise<GeneratedAttachment | undefined> {
    if (!this.networkService.hasConnection(true)) return undefined;
    const left = this.openScreen.signal;
    const isConnected = await this.channel.connect(left);
    if (left.aborted) return undefined;
    const outcome = isConnected
      ? await this.printedFormsApiSource.startGenerationAsTempAttachment(issueSequentialId, formSequentialId)
      : undefined;
    if (left.aborted) return undefined;
    if (outcome?.kind !== 'done') {
      const message = outcome?.kind === 'refused' ? refusalText(outcome.reasons) : '';
      return this.showError('cannot-start', { message });
    }

    const message = await this.answerOn(outcome.answer.responseChannelAddress, left);
    if (left.aborted) return undefined;
    if (!isAttachment(message)) {
      return this.showError('cannot-generate', { duration: ERROR_TOAST_DURATION });
    }
    const { id, fileName: name, fileSize: size, fileType: type } = message;
    return { id, name, size, type };
  }

  private async answerOn(address: string, left: AbortSignal): Promise<unknown> {
    const silence = new AbortController();
    const timer = setTimeout(() => silence.abort(), WEBSOCKET_RESPONSE_TIMEOUT);
    try {
      return await this.channel.firstMessage(address, AbortSignal.any([left, silence.signal]));
    } finally {
      clearTimeout(timer);
    }
  }

  private async showError(
    reason: string,
    { message, duration }: { message?: string; duration?: number },
  ): Promise<undefined> {
    const ownWords = this.translate.instant(`pages.printed-forms.use-cases.errors.${reason}`) as string;
    await this.toastsService.showErrorToast({ message: message || ownWords, duration });
  }
}

const isAttachment = (message: unknown): message is TemporaryAttachment =>
  Number.isInteger((Object(message) as Partial<TemporaryAttachment>).id);
