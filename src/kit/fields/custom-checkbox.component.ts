import { booleanAttribute, ChangeDetectionStrategy, Component, input } from '@angular/core';

/** Only shows whether something is chosen. The row around it can be tapped and tells screen readers. */
@Component({
  selector: 'custom-checkbox',
  host: { 'aria-hidden': 'true', '[class.checked]': 'checked()', '[class.disabled]': 'disabled()' },
  template: `
    @if (checked()) {
      <svg viewBox="0 0 14 14" width="15" height="15">
        <path d="M2.5 7.5 5.5 10.5 11.5 4" fill="none" stroke="currentColor" stroke-width="1.5" />
      </svg>
    }
  `,
  styles: `
    :host {
      display: inline-block;
      flex: none;
      box-sizing: border-box;
      width: 18px;
      height: 18px;
      border: 1.5px solid var(--ICON_FAINT_ON_LIGHT);
      border-radius: 3px;
      line-height: 0;
      color: var(--ICON_BASE_ON_DARK);
    }
    :host(.checked) {
      border-color: var(--accent);
      background: var(--accent);
    }
    :host(.disabled) {
      opacity: 0.3;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CustomCheckboxComponent {
  readonly checked = input(false, { transform: booleanAttribute });
  readonly disabled = input(false, { transform: booleanAttribute });
}
