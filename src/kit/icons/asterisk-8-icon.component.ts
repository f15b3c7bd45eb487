import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslateServiceToken } from '../tokens';
import { BaseIconComponent } from './base-icon.component';
import drawing from './drawings/asterisk-8.svg';

/** Marks a required field, for screen readers too. */
@Component({
  selector: 'asterisk-8-icon',
  template: '',
  host: { role: 'img', '[attr.aria-label]': 'name' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class Asterisk8IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
  protected readonly name = inject(TranslateServiceToken).instant('components.required-hint') as string;
}
