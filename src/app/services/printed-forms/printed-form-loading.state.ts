import { inject, Injectable } from '@angular/core';
import { SignedInSession } from '@app/core/session/signed-in-session';
import { type DownloadToast, ToastsService } from '@app/core/ui/toasts.service';
import { ownMarkup } from '@kit/alerts/own-markup';
import { TranslateService } from '@ngx-translate/core';

const TEXT = 'pages.printed-forms.use-cases.';

/** In percent. While the server makes the file its progress is unknown, so the ring grows evenly. */
const RING = { shown: 1, generating: 5, step: 1.5, downloading: 50 };
const STEP_MS = 2000;

/** Shows the progress of a printed form, from the request to the finished file. */
@Injectable({ providedIn: 'root' })
export class PrintedFormLoadingState {
  private readonly session = inject(SignedInSession);
  private readonly toastsService = inject(ToastsService);
  private readonly translate = inject(TranslateService);

  private progressToast?: DownloadToast;
  private pdfGenerationInterval?: ReturnType<typeof setInterval>;

  async started(cancelled: () => void): Promise<void> {
    const message = this.text('generation-started');
    this.progressToast = await this.toastsService.showDownloadToast({ message });
    this.progressToast.loader?.instance.cancel.subscribe(cancelled);
    this.percent = RING.shown;
  }

  /** Half-way round the ring the time is up. */
  generation(timedOut: () => void): void {
    this.percent = RING.generating;
    let percent = RING.generating;
    this.pdfGenerationInterval = setInterval(() => {
      if (percent < RING.downloading) {
        percent += RING.step;
        this.percent = percent;
        return;
      }
      this.stopTimer();
      timedOut();
    }, STEP_MS);
  }

  download(): void {
    this.stopTimer();
    this.percent = RING.downloading;
    if (this.progressToast) this.progressToast.message = ownMarkup(this.text('downloading'));
  }

  /** Some servers don't send the size. */
  downloadProgress(loaded: number, total?: number): void {
    if (total) this.percent = RING.downloading + Math.ceil(((loaded / total) * 100) / 2);
  }

  /** The agent may open the file from the message later. After a sign-out the message is gone. */
  async finish(open: () => void): Promise<void> {
    const { ended: until } = this.session;
    await this.cancel();
    await this.toastsService.showActionCompleteToast({
      message: this.text('download-success'),
      duration: null,
      until,
      buttons: [{ text: this.translate.instant('button.open') as string, handler: open }],
    });
  }

  async showError(message: string): Promise<void> {
    await this.cancel();
    await this.toastsService.showErrorToast({ message });
  }

  async cancel(): Promise<void> {
    this.stopTimer();
    const toast = this.progressToast;
    this.progressToast = undefined;
    await toast?.dismiss();
  }

  private set percent(percent: number) {
    // Missing when the agent has closed the toast.
    if (this.progressToast?.loader) this.progressToast.loader.instance.percent = percent;
  }

  private stopTimer(): void {
    clearInterval(this.pdfGenerationInterval);
  }

  private text(name: string): string {
    return this.translate.instant(TEXT + name) as string;
  }
}
