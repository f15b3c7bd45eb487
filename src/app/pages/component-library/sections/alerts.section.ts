import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { LibAlertOptionButtonComponent } from '@kit/alerts/lib-alert-option-button.component';
import { LibAlertComponent } from '@kit/alerts/lib-alert.component';
import { LibAlertController } from '@kit/alerts/lib-alert.controller';
import { LibSimpleButtonComponent } from '@kit/rows/lib-simple-button.component';
import { delay } from '@kit/services/delay';
import { LibraryExampleComponent } from '../library-example.component';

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
      <lib-simple-button (click)="isOpen.set(true)">Open</lib-simple-button>
      <lib-alert [isOpen]="isOpen()" (willDismiss)="isOpen.set(false)">
        <span header>Неотправленные действия</span>
        Сохранённые на телефоне действия отправятся, как только появится сеть.
        <div footer>
          <lib-alert-option-button (click)="isOpen.set(false)">Понятно</lib-alert-option-button>
        </div>
      </lib-alert>
    </app-library-example>
    <app-library-example
      name="From code"
      code="libAlertController.create({ header, body, buttons: [{ text, role: 'critic', handler }] }).present()"
    >
      <lib-simple-button (click)="askBeforeDeleting()">Delete</lib-simple-button>
      <output>{{ answer() }}</output>
    </app-library-example>
    <app-library-example
      name="Held until it is answered"
      code="libAlertController.create({ body, buttons, canDismiss: false }).present()"
    >
      <lib-simple-button (click)="holdUntilAnswered()">Open</lib-simple-button>
    </app-library-example>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AlertsSection {
  private readonly libAlertController = inject(LibAlertController);

  protected readonly isOpen = signal(false);
  protected readonly answer = signal('');

  protected askBeforeDeleting(): void {
    this.libAlertController
      .create({
        header: 'The file was refused',
        body: 'The server does not take files of this kind: "<b>plan</b>.dwg". The comment itself was sent.',
        buttons: [
          { text: 'Cancel', role: 'secondary' },
          { text: 'Try again', handler: () => this.tryAgain() },
          { text: 'Delete', role: 'critic', handler: () => this.answer.set('Deleted') },
        ],
      })
      .present();
  }

  protected holdUntilAnswered(): void {
    const body = 'This phone lacks the services that your position is read with.';
    this.libAlertController.create({ body, buttons: ['Understood'], canDismiss: false }).present();
  }

  /** Fails always, to show that the alert stays open. */
  private async tryAgain(): Promise<boolean> {
    await delay(500);
    this.answer.set('Refused again');
    return false;
  }
}
