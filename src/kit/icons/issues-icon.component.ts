import { ChangeDetectionStrategy, Component } from '@angular/core';
import { BaseIconComponent } from './base-icon.component';
import drawing from './drawings/issues.svg';

@Component({
  selector: 'issues-icon',
  template: '',
  styles: `
    :host {
      --issues-icon-group-0-color: var(--ICON_ACCENT_ON_LIGHT);
      --issues-icon-group-1-color: var(--ICON_BASE_ON_DARK_SHIFT_DOWN);
      --issues-icon-group-2-color: var(--ICON_BASE_ON_LIGHT);
      --issues-icon-group-3-color: var(--ICON_ACCENT_ON_LIGHT);
    }
    :host(.gray) {
      --issues-icon-group-0-color: var(--ICON_FAINT_ON_LIGHT_SHIFT_UP);
      --issues-icon-group-1-color: var(--ICON_BASE_ON_DARK_SHIFT_DOWN);
      --issues-icon-group-2-color: var(--ICON_BASE_ON_LIGHT_SHIFT_UP);
      --issues-icon-group-3-color: var(--ICON_FAINT_ON_LIGHT_SHIFT_UP);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IssuesIconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
