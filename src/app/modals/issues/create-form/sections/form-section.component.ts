import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { ChevronDownIconComponent } from '@kit/icons/chevron-down-icon.component';
import { TranslatePipe } from '@ngx-translate/core';
import { type IssueCreateFormSection, IssueCreateFormValidations } from '../issue-create-form-validations';

const TITLES: Record<IssueCreateFormSection, string> = {
  description: 'modals.issue-create-form.sections.description',
  mainAttributes: 'modals.issue-create-form.sections.main-attributes',
  customAttributes: 'modals.issue-create-form.sections.custom-attributes',
};

/** A section of the form that can be folded. */
@Component({
  selector: 'app-form-section',
  imports: [ChevronDownIconComponent, TranslatePipe],
  template: `
    <button
      type="button"
      class="header"
      [attr.aria-expanded]="isOpen()"
      [attr.data-section]="name()"
      (click)="validations.toggleSection(name())"
    >
      <span class="title">{{ title() | translate }}</span>
      <chevron-down-icon width="24" height="24" [class.open]="isOpen()" />
    </button>
    <div class="fields" [hidden]="!isOpen()"><ng-content /></div>
  `,
  styleUrl: './form-section.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FormSectionComponent {
  protected readonly validations = inject(IssueCreateFormValidations);

  readonly name = input.required<IssueCreateFormSection>();

  protected readonly title = computed(() => TITLES[this.name()]);
  protected readonly isOpen = computed(() => this.validations.accordionState()[this.name()]);
}
