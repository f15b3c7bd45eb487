import { ChangeDetectionStrategy, Component, input, type Type } from '@angular/core';
import type { BaseIconComponent } from '../icons/base-icon.component';
import { LibTextWithIconComponent } from '../presenters/lib-text-with-icon.component';
import { DEFAULT_ERROR_ICON } from './default-error-icon';

/** What is wrong with a field, in the line under it. */
@Component({
  selector: 'lib-field-error',
  imports: [LibTextWithIconComponent],
  template: `<lib-text-with-icon [text]="text()" [endIcon]="icon()" />`,
  styles: `
    :host {
      display: block;
      padding: 6px 14px 0;
      /* Several messages come as several lines. */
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
