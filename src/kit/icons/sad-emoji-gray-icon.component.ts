import { ChangeDetectionStrategy, Component } from '@angular/core';
import { BaseIconComponent } from './base-icon.component';
import { emojiFace, SAD_FEATURES } from './emoji-face';

@Component({ selector: 'sad-emoji-gray-icon', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class SadEmojiGrayIconComponent extends BaseIconComponent {
  private readonly FILTER_ID = `sad_emoji_gray_filter${Math.random()}`;
  private readonly GRADIENT_ID = `sad_emoji_gray_gradient${Math.random()}`;
  protected readonly drawing = emojiFace({
    filterId: this.FILTER_ID,
    gradientId: this.GRADIENT_ID,
    features: SAD_FEATURES,
    gray: true,
  });
}
