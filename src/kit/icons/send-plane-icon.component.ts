import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/send_24_filled.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({ selector: 'send-plane-icon', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class SendPlaneIconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
