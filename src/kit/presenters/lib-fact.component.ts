import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/** A value below its title. */
@Component({
  selector: 'lib-fact',
  template: `
    <div class="label">{{ label() }}</div>
    <ng-content />
  `,
  styles: `
    :host {
      display: block;
      padding: 5px 0;
      color: var(--TEXT_BASE_ON_LIGHT);
      overflow-wrap: anywhere;
      /* Avoids a last line with only the end of a date. */
      text-wrap: pretty;
    }
    .label {
      margin-bottom: 1px;
      font-size: var(--text-small-size);
      line-height: var(--text-small-line);
      color: var(--TEXT_FAINT_ON_LIGHT);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibFactComponent {
  readonly label = input<string>();
}
