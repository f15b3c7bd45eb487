import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { DocumentHeaderComponent } from '@app/components/document-header/document-header.component';
import type { MaterialAssetsDocument } from '@app/models/material-assets-document';
import { LibFactComponent } from '@kit/presenters/lib-fact.component';
import { LibUserWithGroupComponent } from '@kit/people/lib-user-with-group.component';
import { HumanDatetimePipe } from '@kit/pipes/human-datetime.pipe';
import { TranslatePipe } from '@ngx-translate/core';
import { DocumentMovesFieldsComponent } from './document-moves-fields.component';

/** The fields that an inventory document has both in a list and on its card. Other fields stand above the author. */
@Component({
  selector: 'app-document-fields',
  imports: [
    DocumentHeaderComponent,
    DocumentMovesFieldsComponent,
    HumanDatetimePipe,
    LibFactComponent,
    LibUserWithGroupComponent,
    TranslatePipe,
  ],
  template: `
    <app-document-header [document]="document()" [issueSequentialId]="issueSequentialId()" />
    <lib-fact [label]="'pages.issue-documents.accounted-at' | translate">{{
      document().accountedAt | humanDatetime: 'dateOnly'
    }}</lib-fact>
    <lib-fact [label]="'pages.issue-documents.created-at' | translate">{{
      document().createdAt | humanDatetime
    }}</lib-fact>
    <hr />
    <app-document-moves-fields [document]="document()" />
    <ng-content />
    <hr />
    <lib-fact class="author" [label]="'pages.issue-documents.author' | translate">
      <lib-user-with-group [user]="document().author" />
    </lib-fact>
  `,
  styleUrl: './document-fields.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DocumentFieldsComponent {
  readonly document = input.required<MaterialAssetsDocument>();
  /** The ticket on whose page the document is shown, if any. */
  readonly issueSequentialId = input<number>();
}
