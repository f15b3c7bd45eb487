import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { injectOwnModal } from '@app/core/ui/own-modal';
import { IonContent } from '@ionic/angular/ion-content';
import { LibPageHeaderComponent } from '@kit/headers/lib-page-header.component';
import { SanitizerPipe } from '@kit/pipes/sanitizer.pipe';

/** A message of the server that takes a page of its own. */
@Component({
  selector: 'custom-modal',
  imports: [IonContent, LibPageHeaderComponent, SanitizerPipe],
  template: `
    <lib-page-header [title]="header()" (back)="close()" />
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
