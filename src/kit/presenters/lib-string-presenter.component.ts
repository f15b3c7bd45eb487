import { ChangeDetectionStrategy, Component, input } from '@angular/core';

@Component({
  selector: 'lib-string-presenter',
  template: `
    <div class="label">{{ label() }}</div>
    <div class="value">{{ value() }}</div>
  `,
  styles: `
    :host {
      display: block;
      overflow-wrap: anywhere;
    }
    .label {
      margin-bottom: 1px;
      font-size: var(--text-small-size);
      line-height: var(--text-small-line);
      color: var(--TEXT_FAINT_ON_LIGHT);
    }
    .value {
      color: var(--TEXT_BASE_ON_LIGHT);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibStringPresenterComponent {
  readonly label = input<string | null>();
  readonly value = input<string | null>();
}
