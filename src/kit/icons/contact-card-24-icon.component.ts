import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/contact_card_24_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({
  selector: 'contact-card-24-icon',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContactCard24IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
