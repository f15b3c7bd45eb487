import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { injectOwnModal } from '@app/core/ui/own-modal';
import type { IssueParameterEditAsyncAction } from '@app/models/offline-actions/issue-parameter-edit.async-action';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { LibValuePresenterComponent } from '@kit/custom-parameters/lib-value-presenter.component';
import { LibHeaderButtonComponent } from '@kit/headers/lib-header-button.component';
import { LibHeaderWrapperComponent } from '@kit/headers/lib-header-wrapper.component';
import { LibPageTitleComponent } from '@kit/headers/lib-page-title.component';
import { ArrowLeftIconComponent } from '@kit/icons/arrow-left-icon.component';
import { LibBadgeComponent } from '@kit/people/lib-badge.component';
import { LibSimpleButtonComponent } from '@kit/rows/lib-simple-button.component';
import { TranslatePipe } from '@ngx-translate/core';
import { SignatureViewer } from './signature-viewer';

/** The new value of a parameter above the one it had before. */
@Component({
  selector: 'app-issue-parameter-changelog-modal',
  imports: [
    ArrowLeftIconComponent,
    IonButtons,
    IonContent,
    IonFooter,
    IonHeader,
    LibBadgeComponent,
    LibHeaderButtonComponent,
    LibHeaderWrapperComponent,
    LibPageTitleComponent,
    LibSimpleButtonComponent,
    LibValuePresenterComponent,
    TranslatePipe,
  ],
  templateUrl: './issue-parameter-changelog-modal.component.html',
  styleUrl: './issue-parameter-changelog-modal.component.css',
  host: { class: 'ion-page' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IssueParameterChangelogModalComponent {
  private readonly ownModal = injectOwnModal();
  protected readonly signatureViewer = inject(SignatureViewer);

  readonly action = input.required<IssueParameterEditAsyncAction>();

  protected close(): void {
    this.ownModal.dismiss();
  }
}
