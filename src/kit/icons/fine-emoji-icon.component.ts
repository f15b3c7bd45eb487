import { ChangeDetectionStrategy, Component } from '@angular/core';
import { BaseIconComponent } from './base-icon.component';
import { emojiFace, FINE_FEATURES } from './emoji-face';

@Component({ selector: 'fine-emoji-icon', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class FineEmojiIconComponent extends BaseIconComponent {
  private readonly FILTER_ID = `fine_emoji_filter${Math.random()}`;
  private readonly GRADIENT_ID = `fine_emoji_gradient${Math.random()}`;
  protected readonly drawing = emojiFace({
    filterId: this.FILTER_ID,
    gradientId: this.GRADIENT_ID,
    features: FINE_FEATURES,
  });
}
