import { inject, Injectable } from '@angular/core';
import type { AlertOptions } from '@ionic/angular';
import { TranslateService } from '@ngx-translate/core';
import { ownMarkup } from '@kit/alerts/own-markup';
import { AlertPresenter } from '../../../kit/alerts/alert-presenter';
import { closeOnAbort } from './close-on-abort';
import { OpenScreen } from './open-screen';
import { refusalText } from './refusal-text';

type AlertButtons = NonNullable<AlertOptions['buttons']>;

export interface ConfirmationOptions {
  header?: string;
  message?: string;
  okHandler?: () => void;
  cancelHandler?: () => void;
  /** Runs after the alert has closed in whatever way, and after the button's handler. */
  dismissHandler?: () => void;
}

@Injectable({ providedIn: 'root' })
export class AlertService {
  private readonly alertPresenter = inject(AlertPresenter);
  private readonly openScreen = inject(OpenScreen);
  private readonly translate = inject(TranslateService);

  /** @param message a text, or the reasons as the server sent them. */
  async showDefaultError(message: unknown, buttons: AlertButtons = [this.text('button.ok')]): Promise<void> {
    await this.showCustomError(this.text('defaults.error'), refusalText(message), buttons);
  }

  async showCustomError(
    header: string,
    message: string,
    buttons: AlertButtons = [this.text('button.ok')],
  ): Promise<void> {
    await this.present({ header, message, buttons });
  }

  async showConfirmation(options: ConfirmationOptions = {}): Promise<void> {
    const { header, message = '', okHandler, cancelHandler, dismissHandler } = options;
    const alert = await this.present({
      header: header ?? this.text('defaults.are-you-sure'),
      message,
      buttons: [
        { text: this.text('button.cancel'), cssClass: 'secondary', handler: () => cancelHandler?.() },
        { text: this.text('button.ok'), handler: () => okHandler?.() },
      ],
    });
    if (dismissHandler) void alert.onDidDismiss().then(dismissHandler);
  }

  /** Answers once the alert has closed, and true only when the agent has tapped the button that says `yes`. */
  async asks(header: string, message: string, yes: string, until?: AbortSignal): Promise<boolean> {
    return (await this.asksWhich(header, message, { yes }, until)) === 'yes';
  }

  /**
   * Answers once the alert has closed, and with nothing when the agent has tapped none of the buttons.
   *
   * @param answers the texts of the buttons. There is also one to cancel.
   */
  async asksWhich<Answer extends string>(
    header: string,
    message: string,
    answers: Record<Answer, string>,
    until?: AbortSignal,
  ): Promise<Answer | undefined> {
    const buttons = Object.entries<string>(answers).map(([role, text]) => ({ text, role }));
    const alert = await this.present({
      header,
      message,
      buttons: [{ text: this.text('button.cancel'), role: 'cancel' }, ...buttons],
    });
    if (until) closeOnAbort(alert, until);
    const { role = '' } = await alert.onDidDismiss();
    return role in answers ? (role as Answer) : undefined;
  }

  /**
   * Asks before something that the agent has entered in the open modal is lost. The question closes together with the
   * modal.
   */
  askToLeave(): Promise<boolean> {
    const [header, message] = [
      this.text('defaults.are-you-sure'),
      this.text('components.open-windows.leave'),
    ];
    return this.asks(header, message, this.text('button.ok'), this.openScreen.signal);
  }

  private present(options: AlertOptions & { message: string }): Promise<HTMLIonAlertElement> {
    return this.alertPresenter.present({ ...options, message: ownMarkup(options.message) });
  }

  private text(key: string): string {
    return this.translate.instant(key) as string;
  }
}
