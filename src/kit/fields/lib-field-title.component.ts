import { ChangeDetectionStrategy, Component, input, type Type } from '@angular/core';
import type { BaseIconComponent } from '../icons/base-icon.component';
import { LibIconHostComponent } from '../presenters/lib-icon-host.component';

/** The title of a field with its icons. It is smaller while the field has a value. */
@Component({
  selector: 'lib-field-title',
  imports: [LibIconHostComponent],
  template: `
    {{ title() }}
    @for (icon of icons(); track $index) {
      <lib-icon-host [icon]="icon" [size]="iconSize()" />
    }
  `,
  styles: `
    :host {
      display: block;
      overflow-wrap: anywhere;
      color: var(--TEXT_FAINT_ON_LIGHT);
      transition: font-size 0.15s;
    }
    :host(.small) {
      margin-bottom: 1px;
      font-size: var(--text-small-size);
      line-height: var(--text-small-line);
    }
    lib-icon-host {
      color: var(--ICON_CRITIC_ON_LIGHT);
    }
  `,
  host: { '[class.small]': 'small()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibFieldTitleComponent {
  readonly title = input<string>();
  readonly icons = input<Type<BaseIconComponent>[]>();
  readonly iconSize = input.required<number>();
  readonly small = input.required<boolean>();
}
