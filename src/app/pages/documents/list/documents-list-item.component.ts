import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { LinkToDirective } from '@app/directives/link-to.directive';
import type { MaterialAssetsDocument } from '@app/models/material-assets-document';
import { LibFactComponent } from '@kit/presenters/lib-fact.component';
import { TranslatePipe } from '@ngx-translate/core';
import { DocumentFieldsComponent } from '../document-fields.component';

/** An inventory document in a list. */
@Component({
  selector: 'app-documents-list-item',
  imports: [DocumentFieldsComponent, LibFactComponent, TranslatePipe, LinkToDirective],
  host: { class: 'surface-card' },
  template: `
    <app-document-fields [document]="document()" [issueSequentialId]="issueSequentialId()">
      @if (!issueSequentialId() && document().issueSequentialId; as issue) {
        <lib-fact data-testid="issue" [label]="'pages.issue-documents.issue' | translate">
          <a class="wide-link" [linkTo]="['/issues', issue]">{{ issue }}</a>
        </lib-fact>
      }
    </app-document-fields>
  `,
  styleUrl: '../document-fields.css',
  styles: `
    :host {
      padding: var(--row-edge) var(--card-padding) 4px;
      cursor: pointer;
    }
    :host(:active) {
      background: var(--pressed);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DocumentsListItemComponent {
  readonly document = input.required<MaterialAssetsDocument>();
  /** The ticket whose documents are listed, if any. */
  readonly issueSequentialId = input<number>();
}
