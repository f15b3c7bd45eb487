import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  input,
  signal,
} from '@angular/core';
import { outputFromObservable, toObservable } from '@angular/core/rxjs-interop';
import { DotIndicatorIconComponent } from '../icons/dot-indicator-icon.component';
import { TapTargetDirective } from '../rows/tap-target.directive';
import { elementId } from '../services/element-id';

/** A button in the footer. It needs an `aria-label` when it is only an icon. */
@Component({
  selector: 'lib-footer-item',
  imports: [DotIndicatorIconComponent],
  hostDirectives: [TapTargetDirective],
  host: {
    '[class.center]': 'center()',
    '[class.hidden]': 'hidden()',
    '[class.display-none]': 'displayNone()',
    // Screen readers read the item's own name instead of its content, so its counts are a description.
    '[attr.aria-describedby]': 'badgesId',
  },
  template: `
    @if (dotIndicator()) {
      <dot-indicator-icon class="dot" width="8" height="8" />
    }
    <span class="icon"><ng-content /></span>
    <span class="badges" [id]="badgesId">
      <ng-content select="lib-combined-badges, lib-badge, lib-checklist-progress-badge, [item-badge]" />
    </span>
  `,
  styleUrl: './bar-button.css',
  styles: `
    :host {
      --dot-indicator-color: var(--ICON_CRITIC_ON_LIGHT);
      position: relative;
      justify-content: flex-start;
      width: auto;
      min-width: var(--tap-target);
    }
    :host(.center) {
      justify-content: center;
      width: var(--bar-height);
      height: var(--bar-height);
      border-radius: 50%;
      color: var(--ICON_BASE_ON_DARK);
      background: var(--accent);
      box-shadow: 0 4px 12px rgba(var(--ion-color-primary-rgb), 0.35);
      transform: translateY(-12px);
    }
    :host(.center:active) {
      color: var(--accent);
      background: var(--surface);
    }
    :host(.hidden) {
      visibility: hidden;
    }
    :host(.hidden.center),
    :host(.display-none) {
      display: none;
    }
    .dot {
      position: absolute;
      top: 5px;
      left: 5px;
      color: var(--dot-indicator-color);
    }
    .icon {
      display: flex;
      flex: none;
      align-items: center;
      justify-content: center;
      width: var(--tap-target);
    }
    /*
     * The badge covers a corner of the icon, but not the whole icon when letters are large. A wide badge moves the next
     * item away, after using the empty room beside that item's icon.
     */
    .badges {
      display: flex;
      align-self: flex-start;
      margin: 0 -10px 0 min(-10px, 1lh - 42px);
    }
    .badges ::ng-deep lib-badge {
      --font-size: 11px;
      --line-height: 16px;
    }
    :host(.center) .dot {
      top: 3px;
      left: 3px;
    }
    /* Keeps the badge at its round button. A wide badge grows to the left. */
    :host(.center) .badges {
      position: absolute;
      inset: -2px -22px auto 0;
      margin: 0;
    }
    :host(.center) .badges::before {
      content: '';
      flex: 0 1 32px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibFooterItemComponent {
  readonly dotIndicator = input(false, { transform: booleanAttribute });
  readonly center = input(false, { transform: booleanAttribute });
  readonly hidden = input(false, { transform: booleanAttribute });
  readonly hiddenChange = outputFromObservable(toObservable(this.hidden));

  protected readonly badgesId = elementId();

  /** Set only by the footer. */
  readonly displayNone = signal(false);
  readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
}
