import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/open_24_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({
  selector: 'external-link-outline-24-icon',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ExternalLinkOutline24IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
