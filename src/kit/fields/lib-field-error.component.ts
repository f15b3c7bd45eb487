import { ChangeDetectionStrategy, Component, input, type Type } from '@angular/core';
import type { BaseIconComponent } from '../icons/base-icon.component';
import { LibTextWithIconComponent } from '../presenters/lib-text-with-icon.component';
import { DEFAULT_ERROR_ICON } from './default-error-icon';

/** The error of a field, below it. */
@Component({
  selector: 'lib-field-error',
  imports: [LibTextWithIconComponent],
  // The sign-in page does without the HTML filter until something is wrong; the bare text needs nothing.
  template: `
    @defer (on immediate) {
      <lib-text-with-icon [text]="text()" [endIcon]="icon()" />
    } @placeholder {
      {{ text() }}
    } @error {
      {{ text() }}
    }
  `,
  styles: `
    :host {
      display: block;
      padding: 6px 14px 0;
      font-size: var(--text-small-size);
      line-height: var(--text-small-line);
      color: var(--TEXT_CRITIC_ON_LIGHT);
      /* Shows each of several messages on a line of its own. */
      white-space: pre-line;
    }
  `,
  host: { role: 'alert' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibFieldErrorComponent {
  readonly text = input.required<string>();
  readonly icon = input<Type<BaseIconComponent>>(DEFAULT_ERROR_ICON);
}
