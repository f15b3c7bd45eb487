import { ChangeDetectionStrategy, Component, inject, input, type OnInit, signal } from '@angular/core';
import { FormFrameComponent } from '@app/components/form-frame/form-frame.component';
import { InfoSheetComponent } from '@app/components/info-sheet/info-sheet.component';
import { LibInputFieldComponent } from '@kit/fields/lib-input-field.component';
import { LibHeaderButtonComponent } from '@kit/headers/lib-header-button.component';
import { DoneOutline24IconComponent } from '@kit/icons/done-outline-24-icon.component';
import { InfoCircleIconComponent } from '@kit/icons/info-circle-icon.component';
import { LibBubblesLoaderComponent } from '@kit/loaders/lib-bubbles-loader.component';
import { TranslatePipe } from '@ngx-translate/core';
import { AttachmentLinkPreloadService } from './attachment-link-preload.service';

/** Edits a description. Closes with the text, which may be empty, or without a result when the agent went back. */
@Component({
  selector: 'app-edit-description-modal',
  imports: [
    DoneOutline24IconComponent,
    FormFrameComponent,
    InfoCircleIconComponent,
    InfoSheetComponent,
    LibBubblesLoaderComponent,
    LibHeaderButtonComponent,
    LibInputFieldComponent,
    TranslatePipe,
  ],
  providers: [AttachmentLinkPreloadService],
  templateUrl: './edit-description-modal.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EditDescriptionModalComponent implements OnInit {
  private readonly attachmentLinkPreloadService = inject(AttachmentLinkPreloadService);

  readonly description = input('');

  protected readonly text = signal<string | undefined>(undefined);
  protected readonly isInfoModalOpened = signal(false);
  protected readonly send = () => this.attachmentLinkPreloadService.getOriginalContent(this.text() ?? '');

  ngOnInit(): void {
    void this.showText();
  }

  private async showText(): Promise<void> {
    this.text.set(await this.attachmentLinkPreloadService.editable(this.description()));
  }
}
