import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  input,
  output,
  type Type,
} from '@angular/core';
import type { BaseIconComponent } from '../icons/base-icon.component';
import { Cancel16IconComponent } from '../icons/cancel-16-icon.component';
import { Dropdown16IconComponent } from '../icons/dropdown-16-icon.component';
import { LibTranslatePipe } from '../pipes/lib-translate.pipe';
import { LibIconHostComponent } from '../presenters/lib-icon-host.component';
import { LibIconButtonComponent } from '../rows/lib-icon-button.component';
import { DEFAULT_ERROR_ICON } from './default-error-icon';
import { elementId } from '../services/element-id';
import { LibFieldErrorComponent } from './lib-field-error.component';
import { LibFieldTitleComponent } from './lib-field-title.component';

/**
 * Shows a value that is chosen elsewhere. A tap is a normal click on the element, even while the value can't be
 * changed, so the parent must check that.
 */
@Component({
  selector: 'lib-select-field',
  imports: [
    Cancel16IconComponent,
    LibIconButtonComponent,
    LibIconHostComponent,
    LibFieldErrorComponent,
    LibFieldTitleComponent,
    LibTranslatePipe,
  ],
  templateUrl: './lib-select-field.component.html',
  styleUrl: './lib-select-field.component.css',
  host: { '[class.can-change]': 'canChange()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibSelectFieldComponent {
  readonly title = input<string>();
  readonly valuePresent = input(false, { transform: booleanAttribute });
  readonly resetHidden = input(false, { transform: booleanAttribute });
  readonly titleIcons = input<Type<BaseIconComponent>[]>();
  readonly canChange = input(true, { transform: booleanAttribute });
  readonly rightIcon = input<Type<BaseIconComponent>>(Dropdown16IconComponent);
  readonly rightIconSize = input(16);
  readonly error = input<string | null>();
  readonly errorIcon = input<Type<BaseIconComponent>>(DEFAULT_ERROR_ICON);

  readonly resetValue = output();

  protected readonly id = elementId();

  protected reset(event: Event): void {
    event.stopPropagation();
    this.resetValue.emit();
  }
}
