import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { ModalController } from '@ionic/angular/modal-controller';
import { LibPageHeaderComponent } from '../headers/lib-page-header.component';
import { LibTranslatePipe } from '../pipes/lib-translate.pipe';
import { LibSimpleButtonComponent } from '../rows/lib-simple-button.component';
import type { ShownParameter } from './custom-parameter';

@Component({
  selector: 'lib-signature-custom-parameter-show-modal',
  imports: [IonContent, IonFooter, LibPageHeaderComponent, LibSimpleButtonComponent, LibTranslatePipe],
  template: `
    <lib-page-header [title]="parameter().name" (back)="close()" />
    <ion-content [scrollY]="false">
      <div class="container">
        <div class="frame"><img [alt]="parameter().name" [src]="signature()" /></div>
      </div>
    </ion-content>
    <ion-footer class="button-bar landscape-only">
      <lib-simple-button class="outline close" (click)="close()">{{
        'button.close' | translate
      }}</lib-simple-button>
    </ion-footer>
  `,
  styleUrl: './signature-modals.css',
  host: { class: 'ion-page' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibSignatureCustomParameterShowModalComponent {
  private readonly modalController = inject(ModalController);

  readonly parameter = input.required<ShownParameter>();

  protected readonly signature = computed(() => this.parameter().value as string);

  protected async close(): Promise<void> {
    await this.modalController.dismiss();
  }
}
