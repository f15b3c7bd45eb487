import { inject, Injectable, Injector } from '@angular/core';
import { ErrorTrackerService } from '@app/core/error-tracker/error-tracker.service';
import { AUTHORIZATION_SERVICE_TOKEN, CURRENT_USER_PROVIDER_TOKEN } from '@app/core/session/sign-in.tokens';
import { SignedInSession } from '@app/core/session/signed-in-session';
import { AlertPresenter } from '@kit/alerts/alert-presenter';
import { EventsBus } from '@app/core/ui/events-bus';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { refusalText } from '@app/core/ui/refusal-text';
import { ModalController } from '@ionic/angular/modal-controller';
import { ToastController } from '@ionic/angular/toast-controller';
import { ownMarkup } from '@kit/alerts/own-markup';
import type { HttpFailure, RequestContext } from '@kit/http/http-client-result';
import { TranslateService } from '@ngx-translate/core';
import { catchError, firstValueFrom, of, race, timer } from 'rxjs';

/** What the server sends along with the statuses that carry a message of its own. */
interface ServerMessage {
  heading?: string;
  header?: string;
  /** May hold HTML. */
  message?: string;
  messageType?: string;
}

const ALERTS = new Map([
  [401, ['providers.request-service.not-authorized', 'providers.request-service.need-authorization']],
  [403, ['providers.request-service.access-denied', 'providers.request-service.access-denied-message']],
  [404, ['providers.request-service.not-found', 'providers.request-service.not-found-message']],
]);

/** No answer came, or a gateway stopped waiting for one. */
const WITHOUT_ANSWER = [0, 504];

const LONGEST_WAIT_FOR_TEXTS_MS = 5000;

const REPORTS = new Map([
  [500, 'Internal Server Error'],
  [502, 'Server is not available'],
]);

/** The one reaction of the app to a failed request, whichever screen made it. */
@Injectable({ providedIn: 'root' })
export class ErrorsHandler {
  private readonly injector = inject(Injector);
  private readonly alertPresenter = inject(AlertPresenter);
  private readonly modalController = inject(ModalController);
  private readonly toastController = inject(ToastController);
  private readonly translate = inject(TranslateService);
  private readonly loaderProvider = inject(LoaderProvider);
  private readonly errorTracker = inject(ErrorTrackerService);
  private readonly eventsBus = inject(EventsBus);
  private readonly signedInSession = inject(SignedInSession);

  private isMessageOpen = false;

  handleErrorResponse(failure: HttpFailure, context: RequestContext): void {
    const { status } = failure;
    const body = failure.error as ServerMessage | null;

    const isUnanswered = WITHOUT_ANSWER.includes(status);
    // The open lists and cards look again.
    if (isUnanswered && context.isChange) this.eventsBus.publish('unanswered:change');

    if (isUnanswered && context.makesNew) void this.warnOfSecondRecord();
    else if (ALERTS.has(status)) void this.showStatus(status, context);
    else if (status === 402) void this.showServerMessage({ header: body?.heading, message: body?.message });
    else if (status === 415) void (body && this.showServerMessage(body));
    else if (status !== 422) void this.handleConnectionError(failure);
  }

  /** Tells the agent why the server refuses something. */
  async showRefusal(reasons: unknown): Promise<void> {
    await this.showToast(refusalText(reasons) || (this.translate.instant('defaults.error') as string));
  }

  private async showStatus(status: number, context: RequestContext): Promise<void> {
    const afterDismiss = status === 401 ? this.forcedLogout(context) : undefined;
    await this.languageIsThere();
    const [header, message] = ALERTS.get(status)!.map((key) => this.translate.instant(key) as string);
    await this.errorAlert(header, message, afterDismiss);
  }

  /** "Try again later" would be wrong advice: the server may have saved the record. */
  private async warnOfSecondRecord(): Promise<void> {
    const [header, message] = ['no-answer', 'may-be-saved'].map(
      (key) => this.translate.instant(`providers.request-service.${key}`) as string,
    );
    await this.errorAlert(header, message);
  }

  /** A start may be refused before the texts have come. Asking for any text waits for all. */
  private async languageIsThere(): Promise<void> {
    const texts = this.translate.get('button.ok').pipe(catchError(() => of(undefined)));
    await firstValueFrom(race(texts, timer(LONGEST_WAIT_FOR_TEXTS_MS)));
  }

  /** What happens after the alert of a 401, unless somebody has signed in or out while it was open. */
  private forcedLogout({ userId, accountName }: RequestContext): () => void {
    const { ended } = this.signedInSession;
    return () => {
      const { user } = this.injector.get(CURRENT_USER_PROVIDER_TOKEN);
      const isConcerned = user && (user.id === Number(userId) || user.account === accountName);
      if (!isConcerned || ended.aborted) return;

      const authorizationService = this.injector.get(AUTHORIZATION_SERVICE_TOKEN);
      void this.loaderProvider.during(() => authorizationService.logout({ isServerForceLogout: true }), {
        holdsApp: true,
      });
    };
  }

  private async showServerMessage({ messageType, header, message }: ServerMessage): Promise<void> {
    if (messageType === 'modal') return this.oneAtATime(() => this.openCustomModal(header, message));
    await this.languageIsThere();
    const { sanitizedHtml } = await import('@kit/html/sanitize-html');
    await this.errorAlert(header, sanitizedHtml(message ?? ''));
  }

  private async openCustomModal(header = '', content = ''): Promise<HTMLIonModalElement> {
    const { CustomModalComponent } = await import('./custom-modal.component');
    const componentProps = { header, content };
    const modal = await this.modalController.create({ component: CustomModalComponent, componentProps });
    await modal.present();
    return modal;
  }

  /** @param message HTML. */
  private async errorAlert(header = '', message = '', afterDismiss?: () => void): Promise<void> {
    const buttons = [this.translate.instant('button.ok') as string];
    await this.oneAtATime(() => this.alertPresenter.present({ header, message, buttons }), afterDismiss);
  }

  /** The requests of a page can all fail alike. A further message is dropped, with whatever was to follow it. */
  private async oneAtATime(
    open: () => Promise<HTMLIonAlertElement | HTMLIonModalElement>,
    afterDismiss?: () => void,
  ): Promise<void> {
    if (this.isMessageOpen) return;
    this.isMessageOpen = true;
    try {
      const message = await open();
      await message.onDidDismiss();
      afterDismiss?.();
    } finally {
      this.isMessageOpen = false;
    }
  }

  private async handleConnectionError(failure: HttpFailure): Promise<void> {
    const report = REPORTS.get(failure.status);
    if (report) this.errorTracker.sendError(report, { response: failure });
    await this.languageIsThere();
    await this.showToast(this.translate.instant('providers.request-service.connection-error') as string);
  }

  private async showToast(message: string): Promise<void> {
    const toast = await this.toastController.create({
      message: ownMarkup(message),
      duration: 3000,
      position: 'bottom',
    });
    await toast.present();
  }
}
