import {
  ChangeDetectionStrategy,
  Component,
  type ElementRef,
  inject,
  signal,
  viewChild,
} from '@angular/core';
import { type DeviceFact, DeviceFactsService } from '@app/core/device/device-facts.service';
import { injectOwnModal } from '@app/core/ui/own-modal';
import { DeviceClipboard } from '@device/clipboard/device-clipboard';
import { IonContent } from '@ionic/angular/ion-content';
import { ToastController } from '@ionic/angular/toast-controller';
import { LibHeaderButtonComponent } from '@kit/headers/lib-header-button.component';
import { LibPageHeaderComponent } from '@kit/headers/lib-page-header.component';
import { CopyOutline24IconComponent } from '@kit/icons/copy-outline-24-icon.component';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';

/** The older about screen, which testers compare with the newer one. */
@Component({
  selector: 'page-about',
  imports: [
    CopyOutline24IconComponent,
    IonContent,
    LibHeaderButtonComponent,
    LibPageHeaderComponent,
    TranslatePipe,
  ],
  template: `
    <lib-page-header [title]="'modals.about.title' | translate" (back)="dismiss()" />
    <ion-content>
      <dl #content class="surface-card" data-testid="about-page">
        @for (fact of facts(); track fact[0]) {
          <dt>{{ fact[0] | translate }}</dt>
          <dd>{{ fact[1] }}</dd>
        }
      </dl>
      <lib-header-button
        class="copy"
        [attr.aria-label]="'modals.about.copy' | translate"
        (click)="copyInfoToClipBoard()"
      >
        <copy-outline-24-icon width="24" height="24" />
      </lib-header-button>
    </ion-content>
  `,
  styleUrl: './about.css',
  styles: `
    .copy {
      position: absolute;
      top: calc(var(--page-edge) + 8px);
      right: calc(var(--page-edge) + 8px);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AboutPage {
  private readonly deviceClipboard = inject(DeviceClipboard);
  private readonly ownModal = injectOwnModal();
  private readonly toastController = inject(ToastController);
  private readonly translate = inject(TranslateService);

  private readonly content = viewChild.required<ElementRef<HTMLElement>>('content');
  protected readonly facts = signal<DeviceFact[]>([]);

  constructor() {
    void inject(DeviceFactsService)
      .read()
      .then((facts) => this.facts.set(facts));
  }

  protected dismiss(): void {
    this.ownModal.dismiss();
  }

  protected async copyInfoToClipBoard(): Promise<void> {
    void this.deviceClipboard.write(this.content().nativeElement.innerText);
    const toast = await this.toastController.create({
      message: this.translate.instant('modals.about.copy-info-text') as string,
      duration: 1000,
      color: 'footer-toolbar',
      cssClass: 'copy-info-toast',
      position: 'bottom',
    });
    await toast.present();
  }
}
