import { NgComponentOutlet } from '@angular/common';
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  input,
} from '@angular/core';
import type { PopoverAction } from './popover-action';

/** The menu itself; `ActionsPopoverController` opens it. */
@Component({
  selector: 'app-actions-popover',
  imports: [NgComponentOutlet],
  template: `
    @for (action of actions(); track action.title) {
      <button type="button" [class.negative-button]="action.type === 'critic'" (click)="choose(action)">
        <span class="icon" [class.no-icon]="!action.icon">
          <ng-container [ngComponentOutlet]="action.icon ?? null" [ngComponentOutletInputs]="ICON_INPUTS" />
        </span>
        <span class="title">{{ action.title }}</span>
      </button>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      padding: 6px;
    }
    button {
      display: flex;
      align-items: center;
      gap: 12px;
      min-height: var(--row-target);
      padding: 4px 12px;
      border-radius: var(--radius-badge);
      color: var(--TEXT_BASE_ON_LIGHT);
      text-align: start;
    }
    button:active {
      background: var(--pressed);
    }
    .negative-button {
      color: var(--TEXT_CRITIC_ON_LIGHT);
    }
    .icon {
      display: flex;
      flex: none;
    }
    .no-icon {
      display: none;
    }
    .title {
      overflow: hidden;
      text-overflow: ellipsis;
      white-space: var(--title-white-space, nowrap);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ActionsPopoverComponent {
  readonly actions = input.required<PopoverAction[]>();

  protected readonly ICON_INPUTS = { width: 24, height: 24, fill: 'currentColor' };

  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private isChosen = false;

  constructor() {
    afterNextRender(() => this.openedPopover?.classList.add('actions-popover'));
  }

  /** Not called `popover`, since the framework uses that name. */
  private get openedPopover(): HTMLIonPopoverElement | null {
    return this.host.closest('ion-popover');
  }

  protected choose(action: PopoverAction): void {
    // The menu takes a moment to close, and a second tap would do the same again.
    if (this.isChosen) return;
    this.isChosen = true;
    action.handler();
    void this.openedPopover?.dismiss();
  }
}
