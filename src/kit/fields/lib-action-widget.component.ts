import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  input,
  output,
  type Type,
} from '@angular/core';
import type { BaseIconComponent } from '../icons/base-icon.component';
import { LibTranslatePipe } from '../pipes/lib-translate.pipe';
import { LibIconHostComponent } from '../presenters/lib-icon-host.component';
import { LibIconButtonComponent } from '../rows/lib-icon-button.component';
import { DEFAULT_ERROR_ICON } from './default-error-icon';
import { elementId } from '../services/element-id';
import { LibFieldErrorComponent } from './lib-field-error.component';
import { LibFieldTitleComponent } from './lib-field-title.component';

/** A titled value with a main action at its left and a smaller one at its right. */
@Component({
  selector: 'lib-action-widget',
  imports: [
    LibIconButtonComponent,
    LibIconHostComponent,
    LibFieldErrorComponent,
    LibFieldTitleComponent,
    LibTranslatePipe,
  ],
  templateUrl: './lib-action-widget.component.html',
  styleUrl: './lib-action-widget.component.css',
  host: { '(click)': 'onContainerClick($event)' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibActionWidgetComponent {
  readonly title = input<string>();
  readonly valuePresent = input(false, { transform: booleanAttribute });
  readonly actionIcon = input<Type<BaseIconComponent>>();
  readonly actionActive = input(true, { transform: booleanAttribute });
  readonly primaryActionActive = input(true, { transform: booleanAttribute });
  readonly secondaryActionIcon = input<Type<BaseIconComponent>>();
  /** The key of what the second button does, to be read out. */
  readonly secondaryActionText = input('button.edit');
  readonly secondaryActionActive = input(true, { transform: booleanAttribute });
  readonly titleIcons = input<Type<BaseIconComponent>[]>([]);
  readonly filled = input(false, { transform: booleanAttribute });
  readonly isContainerClickable = input(false, { transform: booleanAttribute });
  readonly error = input<string | null>();
  readonly errorIcon = input<Type<BaseIconComponent>>(DEFAULT_ERROR_ICON);

  readonly actionClicked = output<Event>();
  readonly secondaryActionClicked = output<Event>();

  protected readonly id = elementId();

  protected onContainerClick(event: Event): void {
    if (this.isContainerClickable()) this.onPrimaryClick(event);
  }

  protected onPrimaryClick(event: Event): void {
    keepToItself(event);
    if (this.actionActive()) this.actionClicked.emit(event);
  }

  protected onSecondaryClick(event: Event): void {
    keepToItself(event);
    if (this.secondaryActionActive()) this.secondaryActionClicked.emit(event);
  }
}

/** The widgets lie in cards and rows that answer taps of their own. */
function keepToItself(event: Event): void {
  event.preventDefault();
  event.stopPropagation();
}
