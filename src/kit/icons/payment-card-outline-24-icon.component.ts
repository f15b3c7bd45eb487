import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/payment_24_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({
  selector: 'payment-card-outline-24-icon',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PaymentCardOutline24IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
