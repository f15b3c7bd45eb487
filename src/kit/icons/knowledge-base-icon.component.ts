import { ChangeDetectionStrategy, Component } from '@angular/core';
import { BaseIconComponent } from './base-icon.component';
import drawing from './drawings/knowledge-base.svg';

@Component({
  selector: 'knowledge-base-icon',
  template: '',
  styles: `
    :host {
      --knowledge-base-icon-group-0-color: var(--ICON_ACCENT_ON_LIGHT);
      --knowledge-base-icon-group-1-color: var(--ICON_FAINT_ON_LIGHT_SHIFT_UP);
      --knowledge-base-icon-group-2-color: var(--ICON_BASE_ON_LIGHT);
    }
    :host(.gray) {
      --knowledge-base-icon-group-0-color: var(--ICON_FAINT_ON_LIGHT_SHIFT_UP);
      --knowledge-base-icon-group-1-color: var(--ICON_BASE_ON_DARK_SHIFT_DOWN);
      --knowledge-base-icon-group-2-color: var(--ICON_BASE_ON_LIGHT_SHIFT_UP);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class KnowledgeBaseIconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
