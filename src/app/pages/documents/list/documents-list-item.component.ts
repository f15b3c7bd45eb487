import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { DocumentHeaderComponent } from '@app/components/document-header/document-header.component';
import type { MaterialAssetsDocument } from '@app/models/material-assets-document';
import { LibSelectFieldComponent } from '@kit/fields/lib-select-field.component';
import { LibUserWithGroupComponent } from '@kit/people/lib-user-with-group.component';
import { HumanDatetimePipe } from '@kit/pipes/human-datetime.pipe';
import { TranslatePipe } from '@ngx-translate/core';
import { DocumentMovesFieldsComponent } from '../document-moves-fields.component';

/** An inventory document in a list. */
@Component({
  selector: 'app-documents-list-item',
  imports: [
    DocumentHeaderComponent,
    DocumentMovesFieldsComponent,
    HumanDatetimePipe,
    LibSelectFieldComponent,
    LibUserWithGroupComponent,
    RouterLink,
    TranslatePipe,
  ],
  host: { class: 'surface-card' },
  template: `
    <app-document-header [document]="document()" [issueSequentialId]="issueSequentialId()" />
    <lib-select-field
      valuePresent
      resetHidden
      [canChange]="false"
      [title]="'pages.issue-documents.accounted-at' | translate"
    >
      <span value>{{ document().accountedAt | humanDatetime: 'dateOnly' }}</span>
    </lib-select-field>
    <lib-select-field
      valuePresent
      resetHidden
      [canChange]="false"
      [title]="'pages.issue-documents.created-at' | translate"
    >
      <span value>{{ document().createdAt | humanDatetime }}</span>
    </lib-select-field>
    <hr />
    <app-document-moves-fields [document]="document()" />
    @if (!issueSequentialId() && document().issueSequentialId; as issue) {
      <lib-select-field
        valuePresent
        resetHidden
        data-testid="issue"
        [canChange]="false"
        [title]="'pages.issue-documents.issue' | translate"
      >
        <a value class="wide-link" [routerLink]="['/issues', issue]" (click)="$event.stopPropagation()">{{
          issue
        }}</a>
      </lib-select-field>
    }
    <hr />
    <lib-select-field
      valuePresent
      resetHidden
      [canChange]="false"
      [title]="'pages.issue-documents.author' | translate"
    >
      <lib-user-with-group value [user]="document().author" />
    </lib-select-field>
  `,
  styleUrl: '../document-fields.css',
  styles: `
    :host {
      padding: var(--card-padding) var(--card-padding) 4px;
      cursor: pointer;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DocumentsListItemComponent {
  readonly document = input.required<MaterialAssetsDocument>();
  /** The ticket whose list this is. */
  readonly issueSequentialId = input<number>();
}
