import { ChangeDetectionStrategy, Component, inject, model, signal } from '@angular/core';
import { DeveloperToolsComponent } from '@app/components/developer-tools/developer-tools.component';
import { Environment } from '@app/core/configuration/environment';
import { type DeviceFact, DeviceFactsService } from '@app/core/device/device-facts.service';
import { ToastsService } from '@app/core/ui/toasts.service';
import { DeviceClipboard } from '@device/clipboard/device-clipboard';
import { IonContent } from '@ionic/angular/ion-content';
import { LibHeaderButtonComponent } from '@kit/headers/lib-header-button.component';
import { LibPageHeaderComponent } from '@kit/headers/lib-page-header.component';
import { CopyOutline24IconComponent } from '@kit/icons/copy-outline-24-icon.component';
import { LibInlineModalComponent } from '@kit/rows/lib-inline-modal.component';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';

/** The versions of the app and of the device, to read out or send to support. */
@Component({
  selector: 'app-about-modal',
  imports: [
    CopyOutline24IconComponent,
    DeveloperToolsComponent,
    IonContent,
    LibHeaderButtonComponent,
    LibInlineModalComponent,
    LibPageHeaderComponent,
    TranslatePipe,
  ],
  templateUrl: './about-modal.component.html',
  styleUrl: './about.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AboutModalComponent {
  private readonly deviceClipboard = inject(DeviceClipboard);
  private readonly toastsService = inject(ToastsService);
  private readonly translate = inject(TranslateService);

  readonly isOpen = model(false);

  protected readonly hasDeveloperTools = !inject(Environment).isProduction();
  protected readonly facts = signal<DeviceFact[]>([]);

  constructor() {
    void inject(DeviceFactsService)
      .read()
      .then((facts) => this.facts.set(facts));
  }

  protected async copyInfoToClipboard(): Promise<void> {
    await this.deviceClipboard.write(this.aboutAppText());
    await this.toastsService.showActionCompleteToast({ message: this.text('modals.about.copy-info-text') });
  }

  private aboutAppText(): string {
    const lines = this.facts().flatMap(([label, value]) => [this.text(label), value.trimStart()]);
    return lines.filter(Boolean).join('\n').trim();
  }

  private text(key: string): string {
    return this.translate.instant(key) as string;
  }
}
