import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { injectOwnModal } from '@app/core/ui/own-modal';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { LibBackButtonComponent } from '@kit/headers/lib-back-button.component';
import { LibHeaderWrapperComponent } from '@kit/headers/lib-header-wrapper.component';
import { LibPageTitleComponent } from '@kit/headers/lib-page-title.component';
import { SanitizerPipe } from '@kit/pipes/sanitizer.pipe';

/** A message of the server that takes a page of its own. */
@Component({
  selector: 'custom-modal',
  imports: [
    IonButtons,
    IonContent,
    IonHeader,
    LibBackButtonComponent,
    LibHeaderWrapperComponent,
    LibPageTitleComponent,
    SanitizerPipe,
  ],
  template: `
    <ion-header>
      <lib-header-wrapper>
        <ion-buttons slot="start">
          <lib-back-button (click)="close()" />
        </ion-buttons>
        <lib-page-title>{{ header() }}</lib-page-title>
      </lib-header-wrapper>
    </ion-header>
    <ion-content>
      <div [innerHTML]="content() | sanitizer"></div>
    </ion-content>
  `,
  styles: `
    ion-content {
      --background: var(--surface);
      --padding-start: 16px;
      --padding-end: 16px;
      --padding-top: 8px;
      --padding-bottom: calc(16px + env(safe-area-inset-bottom));
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CustomModalComponent {
  private readonly ownModal = injectOwnModal();

  readonly header = input('');
  readonly content = input('');

  protected close(): void {
    this.ownModal.dismiss();
  }
}
