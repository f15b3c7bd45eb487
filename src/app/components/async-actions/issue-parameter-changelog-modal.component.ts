import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { injectOwnModal } from '@app/core/ui/own-modal';
import type { IssueParameterEditAsyncAction } from '@app/models/offline-actions/issue-parameter-edit.async-action';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { LibValuePresenterComponent } from '@kit/custom-parameters/lib-value-presenter.component';
import { LibPageHeaderComponent } from '@kit/headers/lib-page-header.component';
import { LibBadgeComponent } from '@kit/people/lib-badge.component';
import { LibSimpleButtonComponent } from '@kit/rows/lib-simple-button.component';
import { TranslatePipe } from '@ngx-translate/core';
import { SignatureViewer } from './signature-viewer';

/** The new value of a parameter above the one it had before. */
@Component({
  selector: 'app-issue-parameter-changelog-modal',
  imports: [
    IonContent,
    IonFooter,
    LibBadgeComponent,
    LibPageHeaderComponent,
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
