import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TooltipComponent } from '@app/components/tooltip/tooltip.component';
import { DotIndicatorIconComponent } from '@kit/icons/dot-indicator-icon.component';
import { elementId } from '@kit/services/element-id';

/** A dot in the colour of a company's category. A tap on it shows the category's name. */
@Component({
  selector: 'app-category-dot',
  imports: [DotIndicatorIconComponent, TooltipComponent],
  host: { '(click)': '$event.stopPropagation()' },
  template: `
    <button type="button" [id]="trigger" [attr.aria-label]="category().name">
      <dot-indicator-icon width="8" height="8" [fill]="category().color" />
    </button>
    <app-tooltip [trigger]="trigger" [autoHideDelay]="5000">{{ category().name }}</app-tooltip>
  `,
  styles: `
    :host {
      flex: none;
      margin: 0 -6px 0 -12px;
    }
    button {
      display: grid;
      place-items: center;
      width: 32px;
      height: calc(1lh + 8px);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CategoryDotComponent {
  readonly category = input.required<{ name?: string; color: string }>();

  protected readonly trigger = elementId();
}
