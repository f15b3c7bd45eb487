import { ChangeDetectionStrategy, Component } from '@angular/core';
import { injectOwnModal } from '@app/core/ui/own-modal';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { LibPageHeaderComponent } from '@kit/headers/lib-page-header.component';
import { SanitizerPipe } from '@kit/pipes/sanitizer.pipe';
import { LibSimpleButtonComponent } from '@kit/rows/lib-simple-button.component';
import { TranslatePipe } from '@ngx-translate/core';

/** Explains what the agent's position is used for, before the phone asks for permission. */
@Component({
  selector: 'page-modal-information-about-geodata-collecting',
  imports: [
    IonContent,
    IonFooter,
    LibPageHeaderComponent,
    LibSimpleButtonComponent,
    SanitizerPipe,
    TranslatePipe,
  ],
  templateUrl: './geodata-collecting-info-modal.component.html',
  styleUrl: './geodata-collecting-info-modal.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GeodataCollectingInfoModalComponent {
  protected readonly ownModal = injectOwnModal();
}
