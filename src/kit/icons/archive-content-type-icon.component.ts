import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/folder_zip_16_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({
  selector: 'archive-content-type-icon',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ArchiveContentTypeIconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
