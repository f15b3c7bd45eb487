import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/music_note_2_16_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({
  selector: 'audio-content-type-icon',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AudioContentTypeIconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
