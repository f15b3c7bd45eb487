import { ChangeDetectionStrategy, Component, inject, input, type OnInit } from '@angular/core';
import { FormFrameComponent } from '@app/components/form-frame/form-frame.component';
import type { DocumentType } from '@app/models/material-assets-document';
import { LibRequiredFieldHintComponent } from '@kit/fields/lib-required-field-hint.component';
import { LibSelectFieldComponent } from '@kit/fields/lib-select-field.component';
import { Asterisk8IconComponent } from '@kit/icons/asterisk-8-icon.component';
import { CalendarIconComponent } from '@kit/icons/calendar-icon.component';
import { HumanDatetimePipe } from '@kit/pipes/human-datetime.pipe';
import { TranslatePipe } from '@ngx-translate/core';
import { NewDocumentViewModel } from './new-document.view-model';

/** The form for a new inventory document. Closes with the document, or without a result when the agent went back. */
@Component({
  selector: 'app-new-document-modal',
  imports: [
    FormFrameComponent,
    HumanDatetimePipe,
    LibRequiredFieldHintComponent,
    LibSelectFieldComponent,
    TranslatePipe,
  ],
  providers: [NewDocumentViewModel],
  template: `
    <app-form-frame
      [title]="'modals.new-document.titles.' + docType() | translate"
      [action]="'button.create' | translate"
      actionTestId="submit-document"
      [entered]="entered"
      [send]="send"
    >
      <lib-select-field
        valuePresent
        resetHidden
        data-testid="accounted-at"
        [title]="'modals.new-document.accounted-at' | translate"
        [rightIcon]="CalendarIcon"
        (click)="vm.changeAccountedAt()"
      >
        <span value>{{ vm.accountedAt() | humanDatetime: 'dateOnly' }}</span>
      </lib-select-field>
      @for (side of vm.sides(); track side) {
        @let warehouse = vm.warehouses()[side];
        <lib-select-field
          resetHidden
          [attr.data-testid]="side + '-warehouse'"
          [title]="'modals.new-document.' + side + '-warehouse' | translate"
          [titleIcons]="REQUIRED"
          [valuePresent]="!!warehouse"
          [error]="vm.errors()[side]"
          (click)="vm.changeWarehouse(side)"
        >
          <span value>{{ warehouse?.name }}</span>
        </lib-select-field>
      }
      <lib-required-field-hint />
    </app-form-frame>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewDocumentModalComponent implements OnInit {
  protected readonly vm = inject(NewDocumentViewModel);

  /** The ticket to which the document will belong. */
  readonly issueSequentialId = input<number>();
  readonly docType = input.required<DocumentType>();

  protected readonly REQUIRED = [Asterisk8IconComponent];
  protected readonly CalendarIcon = CalendarIconComponent;
  protected readonly entered = () => [this.vm.accountedAt(), this.vm.warehouses()];
  protected readonly send = () => (this.vm.validate() ? this.vm.submit() : undefined);

  ngOnInit(): void {
    this.vm.init(this.issueSequentialId(), this.docType());
  }
}
