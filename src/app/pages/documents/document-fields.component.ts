import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { DocumentHeaderComponent } from '@app/components/document-header/document-header.component';
import type { MaterialAssetsDocument } from '@app/models/material-assets-document';
import { LibSelectFieldComponent } from '@kit/fields/lib-select-field.component';
import { LibUserWithGroupComponent } from '@kit/people/lib-user-with-group.component';
import { HumanDatetimePipe } from '@kit/pipes/human-datetime.pipe';
import { TranslatePipe } from '@ngx-translate/core';
import { DocumentMovesFieldsComponent } from './document-moves-fields.component';

/** What the card of an inventory document and its row in a list both show. What only one has stands above the author. */
@Component({
  selector: 'app-document-fields',
  imports: [
    DocumentHeaderComponent,
    DocumentMovesFieldsComponent,
    HumanDatetimePipe,
    LibSelectFieldComponent,
    LibUserWithGroupComponent,
    TranslatePipe,
  ],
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
    <ng-content />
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
  styleUrl: './document-fields.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DocumentFieldsComponent {
  readonly document = input.required<MaterialAssetsDocument>();
  /** The ticket below which the document is shown. */
  readonly issueSequentialId = input<number>();
}
