import { ChangeDetectionStrategy, Component, input, linkedSignal, signal } from '@angular/core';
import { InputWithScannerComponent } from '@app/components/input-with-scanner/input-with-scanner.component';
import { injectOwnModal } from '@app/core/ui/own-modal';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { LibFieldErrorComponent } from '@kit/fields/lib-field-error.component';
import { LibBackButtonComponent } from '@kit/headers/lib-back-button.component';
import { LibHeaderWrapperComponent } from '@kit/headers/lib-header-wrapper.component';
import { LibPageTitleComponent } from '@kit/headers/lib-page-title.component';
import { LibSimpleButtonComponent } from '@kit/rows/lib-simple-button.component';
import { TranslatePipe } from '@ngx-translate/core';

/** Edits one text, which may be empty unless it is required. Without a value it closes when the agent went back. */
@Component({
  selector: 'change-string-parameter-modal',
  imports: [
    InputWithScannerComponent,
    IonButtons,
    IonContent,
    IonFooter,
    IonHeader,
    LibBackButtonComponent,
    LibFieldErrorComponent,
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
        <input-with-scanner
          [label]="pageTitle()"
          [required]="required()"
          [value]="text()"
          [withError]="isMissing()"
          (changed)="change($event)"
        />
        @if (isMissing()) {
          <lib-field-error [text]="'validations.cant-be-empty' | translate" />
        }
      </div>
    </ion-content>
    <ion-footer class="button-bar">
      <lib-simple-button (click)="submit()">{{ 'button.select' | translate }}</lib-simple-button>
    </ion-footer>
  `,
  styleUrl: '../form-page.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChangeStringParameterModalComponent {
  private readonly ownModal = injectOwnModal();

  readonly pageTitle = input('');
  readonly value = input<string | null>('');
  readonly required = input(false);

  protected readonly text = linkedSignal(() => this.value() ?? '');
  protected readonly isMissing = signal(false);

  protected change(text: string): void {
    this.text.set(text);
    this.isMissing.set(false);
  }

  protected submit(): void {
    this.isMissing.set(this.required() && !this.text().trim());
    if (!this.isMissing()) this.dismiss(this.text());
  }

  protected dismiss(text?: string): void {
    this.ownModal.dismiss(text);
  }
}
