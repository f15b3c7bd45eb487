import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/share_ios_24_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({
  selector: 'share-external-24-icon',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShareExternal24IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
