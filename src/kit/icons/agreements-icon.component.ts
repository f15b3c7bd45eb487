import { ChangeDetectionStrategy, Component } from '@angular/core';
import { BaseIconComponent } from './base-icon.component';
import drawing from './drawings/agreements.svg';

@Component({
  selector: 'agreements-icon',
  template: '',
  styles: `
    :host {
      --agreements-icon-group-0-color: var(--ICON_ACCENT_ON_LIGHT);
      --agreements-icon-group-1-color: var(--ICON_BASE_ON_DARK_SHIFT_DOWN);
      --agreements-icon-group-2-color: var(--ICON_BASE_ON_LIGHT);
      --agreements-icon-group-3-color: var(--ICON_ACCENT_ON_LIGHT);
    }
    :host(.gray) {
      --agreements-icon-group-0-color: var(--ICON_FAINT_ON_LIGHT_SHIFT_UP);
      --agreements-icon-group-1-color: var(--ICON_BASE_ON_DARK_SHIFT_DOWN);
      --agreements-icon-group-2-color: var(--ICON_BASE_ON_LIGHT_SHIFT_UP);
      --agreements-icon-group-3-color: var(--ICON_FAINT_ON_LIGHT_SHIFT_UP);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AgreementsIconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
