import { ChangeDetectionStrategy, Component, input, type Type } from '@angular/core';
import type { BaseIconComponent } from '../icons/base-icon.component';
import { LibIconHostComponent } from '../presenters/lib-icon-host.component';
import { DEFAULT_ERROR_ICON } from './default-error-icon';

/** The line under a field that says what is wrong with it. */
@Component({
  selector: 'lib-field-error',
  imports: [LibIconHostComponent],
  template: `{{ text() }} <lib-icon-host [icon]="icon()" [size]="12" />`,
  styles: `
    :host {
      display: block;
      padding: 6px 14px 0;
      font-size: var(--text-small-size);
      line-height: var(--text-small-line);
      color: var(--TEXT_CRITIC_ON_LIGHT);
    }
  `,
  host: { role: 'alert' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibFieldErrorComponent {
  readonly text = input.required<string>();
  readonly icon = input<Type<BaseIconComponent>>(DEFAULT_ERROR_ICON);
}
