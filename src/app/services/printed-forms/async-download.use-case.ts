import { inject, Injectable } from '@angular/core';
import { ErrorTrackerService } from '@app/core/error-tracker/error-tracker.service';
import { NetworkService } from '@app/core/network/network.service';
import { SignedInSession } from '@app/core/session/signed-in-session';
import { joinFileUri, safeFileName } from '@app/core/shared/files';
import { refusalText } from '@app/core/ui/refusal-text';
import { ToastsService } from '@app/core/ui/toasts.service';
import { PrintedFormsApiSource } from '@app/data/api-sources/printed-forms.api-source';
import { StaticFilesApiSource } from '@app/data/api-sources/static-files.api-source';
import { AttachmentOpener } from '@app/services/files/attachment-opener';
import { FilesManagerService } from '@app/services/files/files-manager.service';
import { untilAborted } from '@kit/http/until-aborted';
import { TranslateService } from '@ngx-translate/core';
import { BehaviorSubject } from 'rxjs';
import { PrintedFormChannel } from './printed-form-channel';
import { PrintedFormLoadingState } from './printed-form-loading.state';

interface GeneratedFile {
  fileUrl: string;
  fileName: string;
}

/** Its message says why there is no file. */
class NoFileError extends Error {}

/**
 * Lets the server make a document of a ticket and downloads it, one at a time. The agent can do something else
 * meanwhile, and is told how it has ended.
 */
@Injectable({ providedIn: 'root' })
export class AsyncDownloadUseCase {
  private readonly attachmentOpener = inject(AttachmentOpener);
  private readonly channel = inject(PrintedFormChannel);
  private readonly errorTracker = inject(ErrorTrackerService);
  private readonly filesManager = inject(FilesManagerService);
  private readonly loadingState = inject(PrintedFormLoadingState);
  private readonly networkService = inject(NetworkService);
  private readonly printedFormsApiSource = inject(PrintedFormsApiSource);
  private readonly session = inject(SignedInSession);
  private readonly staticFilesApiSource = inject(StaticFilesApiSource);
  private readonly toastsService = inject(ToastsService);
  private readonly translate = inject(TranslateService);

  private readonly inProgress$ = new BehaviorSubject(false);
  readonly operationInProgress$ = this.inProgress$.asObservable();

  async execute(issueSequentialId: number, formSequentialId: number): Promise<void> {
    if (this.inProgress$.value || !this.networkService.hasConnection(true)) return;
    const cancelling = new AbortController();
    const signal = AbortSignal.any([cancelling.signal, this.session.ended]);
    this.inProgress$.next(true);
    try {
      await this.loadingState.started(() => cancelling.abort());
      const file = await this.generate(issueSequentialId, formSequentialId, signal);
      const data = await this.download(file, signal);
      signal.throwIfAborted();
      this.inProgress$.next(false);
      await this.loadingState.finish(() => void this.open(file.fileName, data));
    } catch (error) {
      this.inProgress$.next(false);
      if (signal.aborted) return this.loadingState.cancel();
      if (!(error instanceof NoFileError)) this.errorTracker.sendError(error);
      await this.loadingState.showError(
        error instanceof NoFileError ? error.message : this.reason('cannot-generate'),
      );
    }
  }

  private async generate(issue: number, form: number, signal: AbortSignal): Promise<GeneratedFile> {
    const isConnected = await this.channel.connect(signal);
    signal.throwIfAborted();
    const outcome = isConnected
      ? await untilAborted(this.printedFormsApiSource.startGeneration(issue, form), signal)
      : undefined;
    signal.throwIfAborted();
    if (outcome?.kind !== 'done') {
      const reasons = outcome?.kind === 'refused' && refusalText(outcome.reasons);
      throw new NoFileError(reasons || this.reason('cannot-generate'));
    }

    const silence = new AbortController();
    this.loadingState.generation(() => silence.abort());
    const message = await this.channel.firstMessage(
      outcome.answer.responseChannelAddress,
      AbortSignal.any([signal, silence.signal]),
    );
    signal.throwIfAborted();
    if (silence.signal.aborted) throw new NoFileError(this.reason('cannot-generate'));
    if (!isFile(message)) throw new NoFileError(this.reason('cannot-download'));
    return message;
  }

  private async download({ fileUrl }: GeneratedFile, signal: AbortSignal): Promise<Blob> {
    this.loadingState.download();
    const { data } = await this.staticFilesApiSource.downloadFile(fileUrl, {
      signal,
      // The file may lie on another host, whose 401 must not sign the agent out.
      errorHandleCodes: 'none',
      onDownloadProgress: ({ loaded, total }) => this.loadingState.downloadProgress(loaded, total),
    });
    if (!data) throw new NoFileError(this.reason('cannot-download'));
    return data;
  }

  private async open(fileName: string, data: Blob): Promise<void> {
    // On iOS the app's own files are in the same folder and must not be replaced.
    const name = safeFileName(fileName.replace(/(\.pdf)?$/i, '.pdf'));
    try {
      await this.filesManager.save(name, data);
    } catch (error) {
      this.errorTracker.sendError(error);
      await this.toastsService.showErrorToast({ message: this.reason('cannot-download') });
      return;
    }
    const open = this.attachmentOpener.openFileFromSystemHandler({
      attachment_content_type: 'application/pdf',
    });
    await open(joinFileUri(this.filesManager.filesDirectoryUri, name));
  }

  private reason(name: string): string {
    return this.translate.instant(`pages.printed-forms.use-cases.errors.${name}`) as string;
  }
}

function isFile(message: unknown): message is GeneratedFile {
  const { fileUrl, fileName } = Object(message) as Partial<GeneratedFile>;
  return typeof fileName === 'string' && /^https?:/.test(String(fileUrl));
}
