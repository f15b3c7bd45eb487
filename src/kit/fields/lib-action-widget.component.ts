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

/** A value with a title, a large button on the left and a small one on the right. */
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
  /** The key of the second button's name for screen readers. */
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

/** Stopped, since the card or row around it reacts to taps too. */
function keepToItself(event: Event): void {
  event.preventDefault();
  event.stopPropagation();
}
