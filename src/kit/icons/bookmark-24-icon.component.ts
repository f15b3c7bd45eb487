import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/bookmark_24_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({ selector: 'bookmark-24-icon', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class Bookmark24IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
