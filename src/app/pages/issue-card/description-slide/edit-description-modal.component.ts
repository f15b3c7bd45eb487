import { ChangeDetectionStrategy, Component, inject, input, type OnInit, signal } from '@angular/core';
import { InfoSheetComponent } from '@app/components/info-sheet/info-sheet.component';
import { injectOwnModal } from '@app/core/ui/own-modal';
import { IonContent } from '@ionic/angular/ion-content';
import { LibInputFieldComponent } from '@kit/fields/lib-input-field.component';
import { LibHeaderButtonComponent } from '@kit/headers/lib-header-button.component';
import { LibPageHeaderComponent } from '@kit/headers/lib-page-header.component';
import { DoneOutline24IconComponent } from '@kit/icons/done-outline-24-icon.component';
import { InfoCircleIconComponent } from '@kit/icons/info-circle-icon.component';
import { LibBubblesLoaderComponent } from '@kit/loaders/lib-bubbles-loader.component';
import { TranslatePipe } from '@ngx-translate/core';
import { AttachmentLinkPreloadService } from './attachment-link-preload.service';

/** Closes with the edited text, also an empty one, and with nothing when the agent went back. */
@Component({
  selector: 'app-edit-description-modal',
  imports: [
    DoneOutline24IconComponent,
    InfoCircleIconComponent,
    InfoSheetComponent,
    IonContent,
    LibBubblesLoaderComponent,
    LibHeaderButtonComponent,
    LibInputFieldComponent,
    LibPageHeaderComponent,
    TranslatePipe,
  ],
  providers: [AttachmentLinkPreloadService],
  host: { class: 'ion-page' },
  templateUrl: './edit-description-modal.component.html',
  styleUrl: '../../../modals/form-page.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EditDescriptionModalComponent implements OnInit {
  private readonly attachmentLinkPreloadService = inject(AttachmentLinkPreloadService);
  private readonly ownModal = injectOwnModal();

  readonly description = input('');

  protected readonly text = signal<string | undefined>(undefined);
  protected readonly isInfoModalOpened = signal(false);

  ngOnInit(): void {
    void this.showText();
  }

  protected dismiss(isDone = false): void {
    this.ownModal.dismiss(isDone ? this.getOriginalContent() : undefined);
  }

  private async showText(): Promise<void> {
    this.text.set(await this.attachmentLinkPreloadService.editable(this.description()));
  }

  private getOriginalContent(): string {
    return this.attachmentLinkPreloadService.getOriginalContent(this.text() ?? '');
  }
}
