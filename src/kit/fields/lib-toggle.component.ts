import { booleanAttribute, ChangeDetectionStrategy, Component, input, output } from '@angular/core';

/** A switch with a label. It moves only when the parent sets the new value. */
@Component({
  selector: 'lib-toggle',
  template: `
    <span class="track"><span class="handle"></span></span>
    <span class="label">{{ label() }}</span>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 10px;
      min-height: var(--tap-target);
      border-radius: var(--radius-field);
      cursor: pointer;
      user-select: none;
    }
    .track {
      flex: none;
      width: 36px;
      height: 20px;
      border-radius: 10px;
      background: var(--ICON_FAINT_ON_LIGHT);
      transition: background 0.2s;
    }
    .handle {
      display: block;
      width: 20px;
      height: 20px;
      border: 2px solid transparent;
      border-radius: 50%;
      background: var(--surface) padding-box;
      transition: transform 0.2s;
    }
    :host(.checked) .track {
      background: var(--accent);
    }
    :host(.checked) .handle {
      transform: translateX(16px);
    }
    .label {
      min-width: 0;
      overflow-wrap: anywhere;
      font-size: var(--text-small-size);
      line-height: var(--text-small-line);
      color: var(--TEXT_BASE_ON_LIGHT);
    }
  `,
  host: {
    role: 'switch',
    tabindex: '0',
    '[class.checked]': 'checked()',
    '[attr.aria-checked]': 'checked()',
    '(mousedown)': 'ask($event)',
    '(keydown.space)': 'ask($event)',
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibToggleComponent {
  readonly checked = input(false, { transform: booleanAttribute });
  readonly label = input<string>();
  readonly toggle = output<boolean>();

  protected ask(event: Event): void {
    event.preventDefault();
    event.stopPropagation();
    this.toggle.emit(!this.checked());
  }
}
