import { inject, Injectable } from '@angular/core';
import { SignedInSession } from '@app/core/session/signed-in-session';
import { type DownloadToast, ToastsService } from '@app/core/ui/toasts.service';
import { ownMarkup } from '@kit/alerts/own-markup';
import { TranslateService } from '@ngx-translate/core';

const TEXT = 'pages.printed-forms.use-cases.';

/** Percent of the ring. While the server makes the file, nobody knows how far it is. */
const RING = { shown: 1, generating: 5, step: 1.5, downloading: 50 };
const STEP_MS = 2000;

/** Shows how far the download of a printed form is, from the request to the file. */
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

  /** The ring grows slowly while the server makes the file. Half-way round the time is up. */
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

  /** Some servers don't tell how much there is. */
  downloadProgress(loaded: number, total?: number): void {
    if (total) this.percent = RING.downloading + Math.ceil(((loaded / total) * 100) / 2);
  }

  /** The agent may look for the file much later, but the next agent finds nothing of it. */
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
    // The ring is gone when the agent has closed the toast.
    if (this.progressToast?.loader) this.progressToast.loader.instance.percent = percent;
  }

  private stopTimer(): void {
    clearInterval(this.pdfGenerationInterval);
  }

  private text(name: string): string {
    return this.translate.instant(TEXT + name) as string;
  }
}
