import { booleanAttribute, ChangeDetectionStrategy, Component, input } from '@angular/core';

/** Only shows whether something is chosen. The row around it can be tapped and tells screen readers. */
@Component({
  selector: 'custom-radio-button',
  host: { 'aria-hidden': 'true', '[class.checked]': 'checked()' },
  template: '',
  styles: `
    :host {
      display: inline-block;
      flex: none;
      box-sizing: border-box;
      width: 20px;
      height: 20px;
      border: 1.5px solid var(--ICON_FAINT_ON_LIGHT);
      border-radius: 50%;
    }
    :host(.checked) {
      border-color: var(--accent);
      background: radial-gradient(circle closest-side, var(--accent) 70%, transparent 78%);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CustomRadioButtonComponent {
  readonly checked = input(false, { transform: booleanAttribute });
}
