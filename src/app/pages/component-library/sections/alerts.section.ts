import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { LibAlertOptionButtonComponent } from '@kit/alerts/lib-alert-option-button.component';
import { LibAlertComponent } from '@kit/alerts/lib-alert.component';
import { LibAlertController } from '@kit/alerts/lib-alert.controller';
import { LibSimpleButtonComponent } from '@kit/rows/lib-simple-button.component';
import { delay } from '@kit/services/delay';
import { LibraryExampleComponent } from '../library-example.component';
import { injectSay } from '../sample-text';

@Component({
  selector: 'app-alerts-section',
  imports: [
    LibAlertComponent,
    LibAlertOptionButtonComponent,
    LibSimpleButtonComponent,
    LibraryExampleComponent,
  ],
  template: `
    <app-library-example
      name="In a template"
      code='<lib-alert [isOpen]="isOpen()" (willDismiss)="isOpen.set(false)"><span header>…</span>…<div footer>…'
    >
      <lib-simple-button (click)="isOpen.set(true)">{{ say('Открыть', 'Open') }}</lib-simple-button>
      <lib-alert [isOpen]="isOpen()" (willDismiss)="isOpen.set(false)">
        <span header>{{ say('Неотправленные действия', 'Unsent actions') }}</span>
        {{
          say(
            'Сохранённые на телефоне действия отправятся, как только появится сеть.',
            'The actions stored on this phone will be sent as soon as there is a network.'
          )
        }}
        <div footer>
          <lib-alert-option-button (click)="isOpen.set(false)">{{
            say('Понятно', 'Understood')
          }}</lib-alert-option-button>
        </div>
      </lib-alert>
    </app-library-example>
    <app-library-example
      name="From code"
      code="libAlertController.create({ header, body, buttons: [{ text, role: 'critic', handler }] }).present()"
    >
      <lib-simple-button (click)="askBeforeDeleting()">{{ say('Удалить', 'Delete') }}</lib-simple-button>
      <output>{{ answer() }}</output>
    </app-library-example>
    <app-library-example
      name="Held until it is answered"
      code="libAlertController.create({ body, buttons, canDismiss: false }).present()"
    >
      <lib-simple-button (click)="holdUntilAnswered()">{{ say('Открыть', 'Open') }}</lib-simple-button>
    </app-library-example>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AlertsSection {
  protected readonly say = injectSay();
  private readonly libAlertController = inject(LibAlertController);

  protected readonly isOpen = signal(false);
  protected readonly answer = signal('');

  protected askBeforeDeleting(): void {
    this.libAlertController
      .create({
        header: this.say('Файл не принят', 'The file was refused'),
        body: this.say(
          'Сервер не принимает файлы такого типа: «<b>план</b>.dwg». Сам комментарий отправлен.',
          'The server does not take files of this kind: "<b>plan</b>.dwg". The comment itself was sent.',
        ),
        buttons: [
          { text: this.say('Отменить', 'Cancel'), role: 'secondary' },
          { text: this.say('Повторить', 'Try again'), handler: () => this.tryAgain() },
          {
            text: this.say('Удалить', 'Delete'),
            role: 'critic',
            handler: () => this.answer.set(this.say('Удалён', 'Deleted')),
          },
        ],
      })
      .present();
  }

  protected holdUntilAnswered(): void {
    const body = this.say(
      'На этом телефоне нет сервисов, по которым определяется местоположение.',
      'This phone lacks the services that your position is read with.',
    );
    this.libAlertController
      .create({ body, buttons: [this.say('Понятно', 'Understood')], canDismiss: false })
      .present();
  }

  /** Fails always, to show that the alert stays open. */
  private async tryAgain(): Promise<boolean> {
    await delay(500);
    this.answer.set(this.say('Снова не принят', 'Refused again'));
    return false;
  }
}
