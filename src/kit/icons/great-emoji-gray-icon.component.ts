import { ChangeDetectionStrategy, Component } from '@angular/core';
import { BaseIconComponent } from './base-icon.component';
import { emojiFace, GREAT_FEATURES } from './emoji-face';

@Component({
  selector: 'great-emoji-gray-icon',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GreatEmojiGrayIconComponent extends BaseIconComponent {
  private readonly FILTER_ID = `great_emoji_gray_filter${Math.random()}`;
  private readonly GRADIENT_ID = `great_emoji_gray_gradient${Math.random()}`;
  protected readonly drawing = emojiFace({
    filterId: this.FILTER_ID,
    gradientId: this.GRADIENT_ID,
    features: GREAT_FEATURES,
    gray: true,
  });
}
