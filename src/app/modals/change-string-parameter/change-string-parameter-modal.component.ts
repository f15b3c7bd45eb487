import { ChangeDetectionStrategy, Component, inject, input, linkedSignal } from '@angular/core';
import { InputWithScannerComponent } from '@app/components/input-with-scanner/input-with-scanner.component';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { ModalController } from '@ionic/angular/modal-controller';
import { LibBackButtonComponent } from '@kit/headers/lib-back-button.component';
import { LibHeaderWrapperComponent } from '@kit/headers/lib-header-wrapper.component';
import { LibPageTitleComponent } from '@kit/headers/lib-page-title.component';
import { LibSimpleButtonComponent } from '@kit/rows/lib-simple-button.component';
import { TranslatePipe } from '@ngx-translate/core';

/** Edits one text. It closes with the text, also an empty one, and with no value when the agent went back. */
@Component({
  selector: 'change-string-parameter-modal',
  imports: [
    InputWithScannerComponent,
    IonButtons,
    IonContent,
    IonFooter,
    IonHeader,
    LibBackButtonComponent,
    LibHeaderWrapperComponent,
    LibPageTitleComponent,
    LibSimpleButtonComponent,
    TranslatePipe,
  ],
  host: { class: 'ion-page' },
  template: `
    <ion-header class="ion-no-border">
      <lib-header-wrapper>
        <ion-buttons slot="start"><lib-back-button (click)="dismiss()" /></ion-buttons>
        <lib-page-title>{{ pageTitle() }}</lib-page-title>
      </lib-header-wrapper>
    </ion-header>
    <ion-content>
      <div class="form">
        <input-with-scanner [label]="pageTitle()" [value]="text()" (changed)="text.set($event)" />
      </div>
    </ion-content>
    <ion-footer class="button-bar">
      <lib-simple-button (click)="dismiss(text())">{{ 'button.select' | translate }}</lib-simple-button>
    </ion-footer>
  `,
  styleUrl: '../form-page.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChangeStringParameterModalComponent {
  private readonly modalController = inject(ModalController);

  readonly pageTitle = input('');
  readonly value = input<string | null>('');

  protected readonly text = linkedSignal(() => this.value() ?? '');

  protected async dismiss(text?: string): Promise<void> {
    await this.modalController.dismiss(text);
  }
}
