import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/arrow_download_24_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({
  selector: 'arrow-download-24-icon',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ArrowDownload24IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
