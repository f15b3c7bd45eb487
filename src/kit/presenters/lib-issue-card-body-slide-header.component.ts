import { booleanAttribute, ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { PenOutline24IconComponent } from '../icons/pen-outline-24-icon.component';
import { LibTranslatePipe } from '../pipes/lib-translate.pipe';
import { LibIconButtonComponent } from '../rows/lib-icon-button.component';

@Component({
  selector: 'lib-issue-card-body-slide-header',
  imports: [LibIconButtonComponent, LibTranslatePipe, PenOutline24IconComponent],
  host: { '[class.editable]': 'isEditable()', '[class.primary]': 'isPrimary()' },
  template: `
    <span class="title" role="heading" aria-level="2" [class.editable]="isEditable()">{{ title() }}</span>
    @if (isEditable()) {
      <lib-icon-button
        class="flat edit-button"
        [attr.aria-label]="('button.edit' | translate) + ': ' + title()"
        (click)="editClicked.emit()"
      >
        <pen-outline-24-icon width="16" height="16" />
      </lib-icon-button>
    }
  `,
  styles: `
    :host {
      --primary-title-color: var(--TEXT_BASE_ON_LIGHT);
      display: flex;
      align-items: flex-start;
      justify-content: space-between;
    }
    .title {
      flex: 1;
      min-width: 0;
      font-size: var(--text-small-size);
      line-height: var(--text-title-line);
      color: var(--TEXT_FAINT_ON_LIGHT);
      overflow-wrap: anywhere;
    }
    .title.editable {
      padding-right: 8px;
    }
    :host(.primary) .title {
      font-size: var(--text-title-size);
      font-weight: 600;
      color: var(--primary-title-color);
    }
    .edit-button {
      --width: 24px;
      --height: var(--text-title-line);
      /* Otherwise the content below would cover half of the button's tap area. */
      z-index: 1;
      color: var(--ICON_FAINT_ON_LIGHT);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibIssueCardBodySlideHeaderComponent {
  readonly title = input<string>();
  readonly isPrimary = input(false, { transform: booleanAttribute });
  readonly isEditable = input(false);
  readonly editClicked = output();
}
