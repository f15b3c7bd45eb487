import { ChangeDetectionStrategy, Component, inject, DestroyRef, input, viewChild } from '@angular/core';
import { ClosesWithPageDirective } from '@app/directives/closes-with-page.directive';
import { IonPopover } from '@ionic/angular/ion-popover';

/** A short explanation of the element that the agent has tapped. */
@Component({
  selector: 'app-tooltip',
  imports: [ClosesWithPageDirective, IonPopover],
  template: `
    <ion-popover
      closesWithPage
      class="tooltip-popover"
      mode="ios"
      triggerAction="click"
      [trigger]="trigger()"
      [showBackdrop]="false"
      (didPresent)="hideLater()"
      (willDismiss)="stopTimer()"
    >
      <ng-template
        ><div class="text"><ng-content /></div
      ></ng-template>
    </ion-popover>
  `,
  styles: `
    .text {
      padding: 10px 12px;
      font-size: var(--text-small-size);
      line-height: var(--text-small-line);
      overflow-wrap: anywhere;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TooltipComponent {
  /** The `id` of the element that opens it. */
  readonly trigger = input.required<string>();
  /** In milliseconds. Without it the tooltip stays until the agent taps elsewhere. */
  readonly autoHideDelay = input<number>();

  private readonly popover = viewChild.required(IonPopover);
  private timer?: ReturnType<typeof setTimeout>;

  constructor() {
    inject(DestroyRef).onDestroy(() => this.stopTimer());
  }

  protected hideLater(): void {
    const delay = this.autoHideDelay();
    if (delay) this.timer = setTimeout(() => void this.popover().dismiss(), delay);
  }

  protected stopTimer(): void {
    clearTimeout(this.timer);
  }
}
