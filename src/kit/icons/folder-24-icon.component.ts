import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/folder_24_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({ selector: 'folder-24-icon', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class Folder24IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
