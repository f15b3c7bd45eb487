import { ChangeDetectionStrategy, Component } from '@angular/core';
import { BaseIconComponent } from './base-icon.component';
import drawing from './drawings/stock.svg';

@Component({
  selector: 'stock-icon',
  template: '',
  styles: `
    :host {
      --stock-icon-group-0-color: var(--ICON_ACCENT_ON_LIGHT);
      --stock-icon-group-1-color: var(--ICON_BASE_ON_DARK_SHIFT_DOWN);
      --stock-icon-group-2-color: var(--ICON_BASE_ON_LIGHT);
    }
    :host(.gray) {
      --stock-icon-group-0-color: var(--ICON_FAINT_ON_LIGHT_SHIFT_UP);
      --stock-icon-group-1-color: var(--ICON_BASE_ON_DARK_SHIFT_DOWN);
      --stock-icon-group-2-color: var(--ICON_BASE_ON_DARK_SHIFT_DOWN);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StockIconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
