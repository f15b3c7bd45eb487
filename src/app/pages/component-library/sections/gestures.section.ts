import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { EmailLinkDirective } from '@kit/directives/email-link.directive';
import { LongPressDirective } from '@kit/directives/long-press.directive';
import { OpenMapUrlDirective } from '@kit/directives/open-map-url.directive';
import { PhoneLinkDirective } from '@kit/directives/phone-link.directive';
import { RotatedStateDirective } from '@kit/directives/rotated-state.directive';
import { WithSwipeBackDirective } from '@kit/directives/with-swipe-back.directive';
import { ArrowTriangleDownIconComponent } from '@kit/icons/arrow-triangle-down-icon.component';
import { LibIconButtonComponent } from '@kit/rows/lib-icon-button.component';
import { LibraryExampleComponent } from '../library-example.component';
import { injectSay } from '../sample-text';
import { SlidingKeyboardComponent } from './sliding-keyboard.component';

@Component({
  selector: 'app-gestures-section',
  imports: [
    ArrowTriangleDownIconComponent,
    EmailLinkDirective,
    LibIconButtonComponent,
    LibraryExampleComponent,
    LongPressDirective,
    OpenMapUrlDirective,
    PhoneLinkDirective,
    RotatedStateDirective,
    SlidingKeyboardComponent,
    WithSwipeBackDirective,
  ],
  template: `
    <app-library-example name="Links" code="<span phoneLink>+7 …</span> <span emailLink>…</span>">
      <p><span phoneLink>+7 (495) 000-00-00</span></p>
      <p><span emailLink>office&#64;example.com</span></p>
      <p>
        <span openMapUrlDirective [coordinates]="[55.75, 37.62]">{{
          say('Москва, Красная площадь, 1', 'Red Square 1, Moscow')
        }}</span>
      </p>
    </app-library-example>
    <app-library-example name="Long press" code='<div longPress (press)="openActions($event)">…</div>'>
      <div class="pad" longPress (press)="presses.set(presses() + 1)">
        {{ say('Нажатий: ', 'Presses: ') }}{{ presses() }}
      </div>
    </app-library-example>
    <app-library-example name="Swipe back" code='<main withSwipeBack (backSwiped)="goBack()">…</main>'>
      <div class="pad" withSwipeBack (backSwiped)="swipes.set(swipes() + 1)">
        {{ say('Смахиваний от левого края: ', 'Swipes from the left edge: ') }}{{ swipes() }}
      </div>
    </app-library-example>
    <app-library-example
      name="Fold arrow"
      code="<arrow-triangle-down-icon [rotatedState]=&quot;isOpen() ? 'opened' : 'closed'&quot; />"
    >
      <lib-icon-button aria-label="Fold" (click)="isOpen.set(!isOpen())">
        <arrow-triangle-down-icon width="16" height="16" [rotatedState]="isOpen() ? 'opened' : 'closed'" />
      </lib-icon-button>
    </app-library-example>
    <app-library-example name="Follows the keyboard on iOS" code="<ion-footer keyboardFlying>…</ion-footer>">
      <app-sliding-keyboard />
    </app-library-example>
  `,
  styles: `
    p {
      margin: 0;
      padding: 10px 0;
    }
    .pad {
      padding: 20px;
      border-radius: var(--radius-field);
      background: var(--surface-sunken);
      text-align: center;
      user-select: none;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GesturesSection {
  protected readonly say = injectSay();
  protected readonly presses = signal(0);
  protected readonly swipes = signal(0);
  protected readonly isOpen = signal(false);
}
