import { ChangeDetectionStrategy, Component } from '@angular/core';
import { hostClass } from './host-class';
import { TapTargetDirective } from './tap-target.directive';

/**
 * A text button. The class "disabled" changes only its look and its name for screen readers, so the parent must ignore
 * the taps.
 */
@Component({
  selector: 'lib-simple-button',
  hostDirectives: [TapTargetDirective],
  host: { '[attr.aria-disabled]': 'isDisabled() || null' },
  template: `<ng-content />`,
  styles: `
    :host {
      --width: auto;
      --text-transform: uppercase;
      display: inline-flex;
      align-items: center;
      justify-content: center;
      gap: 8px;
      box-sizing: border-box;
      width: var(--width);
      min-height: var(--tap-target);
      padding: 8px 20px;
      border: 1px solid transparent;
      border-radius: var(--radius-field);
      font-size: var(--text-button-size);
      font-weight: 600;
      letter-spacing: 0.02em;
      line-height: 1.3;
      text-align: center;
      text-transform: var(--text-transform);
      overflow-wrap: anywhere;
      cursor: pointer;
      color: var(--TEXT_BASE_ON_DARK);
      background: var(--accent);
    }
    :host(:active) {
      background: var(--accent-press);
    }
    :host(.disabled) {
      color: var(--TEXT_FAINT_ON_LIGHT);
      background: var(--accent-soft);
    }
    :host(.outline),
    :host(.secondary.disabled) {
      color: var(--TEXT_BASE_ON_LIGHT);
      background: var(--surface);
      border-color: var(--line-control);
    }
    :host(.secondary:not(.disabled)) {
      color: var(--TEXT_BASE_ON_LIGHT);
      background: none;
    }
    :host(.outline:active:not(.disabled)),
    :host(.secondary:active:not(.disabled)) {
      background: var(--pressed);
    }
    :host(.outline.disabled),
    :host(.secondary.disabled) {
      color: var(--TEXT_FAINT_ON_LIGHT);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibSimpleButtonComponent {
  protected readonly isDisabled = hostClass('disabled');
}
