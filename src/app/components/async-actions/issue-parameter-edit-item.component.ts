import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { ModalPages } from '@app/core/ui/modal-pages';
import type { IssueParameterEditAsyncAction } from '@app/models/offline-actions/issue-parameter-edit.async-action';
import { CustomParamsService } from '@kit/custom-parameters/custom-params.service';
import { LibValuePresenterComponent } from '@kit/custom-parameters/lib-value-presenter.component';
import { ArrowRightOutline24IconComponent } from '@kit/icons/arrow-right-outline-24-icon.component';
import { TranslatePipe } from '@ngx-translate/core';
import { SignatureViewer } from './signature-viewer';

@Component({
  selector: 'app-issue-parameter-edit-item',
  imports: [ArrowRightOutline24IconComponent, LibValuePresenterComponent, TranslatePipe],
  template: `
    <div class="title">{{ action().name }}</div>
    <lib-value-presenter
      class="value"
      [parameter]="action().mappedIssueParameter"
      (click)="signatureViewer.open(action().mappedIssueParameter)"
    />
    @if (hasPreviousValue()) {
      <button type="button" (click)="openChangelog()">
        {{ 'pages.async-actions.action-types.issue-parameters-edit.view-changelog' | translate }}
        <arrow-right-outline-24-icon width="16" height="16" />
      </button>
    }
  `,
  styleUrls: ['./action-body.css', './issue-parameter-edit-item.component.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IssueParameterEditItemComponent {
  private readonly customParamsService = inject(CustomParamsService);
  private readonly modalPages = inject(ModalPages);
  protected readonly signatureViewer = inject(SignatureViewer);

  readonly action = input.required<IssueParameterEditAsyncAction>();

  protected readonly hasPreviousValue = computed(() =>
    this.customParamsService.isValuePresent(this.action().mappedOldIssueParameter),
  );

  protected async openChangelog(): Promise<void> {
    const { IssueParameterChangelogModalComponent } =
      await import('./issue-parameter-changelog-modal.component');
    await this.modalPages.show(IssueParameterChangelogModalComponent, { action: this.action() });
  }
}
