import { ChangeDetectionStrategy, Component } from '@angular/core';
import { BaseIconComponent } from './base-icon.component';
import { emojiFace, GREAT_FEATURES } from './emoji-face';

@Component({ selector: 'great-emoji-icon', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class GreatEmojiIconComponent extends BaseIconComponent {
  private readonly FILTER_ID = `great_emoji_filter${Math.random()}`;
  private readonly GRADIENT_ID = `great_emoji_gradient${Math.random()}`;
  protected readonly drawing = emojiFace({
    filterId: this.FILTER_ID,
    gradientId: this.GRADIENT_ID,
    features: GREAT_FEATURES,
  });
}
