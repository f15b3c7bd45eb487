import { NgComponentOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, input, type Type } from '@angular/core';
import type { BaseIconComponent } from '@kit/icons/base-icon.component';

/** Stands where a list would, and says why there is none. */
@Component({
  selector: 'app-empty-notice',
  imports: [NgComponentOutlet],
  template: `
    @if (icon(); as icon) {
      <span class="icon"
        ><ng-container [ngComponentOutlet]="icon" [ngComponentOutletInputs]="ICON_SIZE"
      /></span>
    } @else {
      <img src="assets/icon/empty-bg-icon.png" alt="" width="120" height="120" />
    }
    <ng-content />
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      align-items: center;
      gap: 14px;
      padding: 20vh 24px 24px;
      color: var(--TEXT_FAINT_ON_LIGHT);
      text-align: center;
    }
    .icon {
      filter: grayscale(1) opacity(0.5);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EmptyNoticeComponent {
  /** A picture of nothing in particular without it. */
  readonly icon = input<Type<BaseIconComponent>>();

  protected readonly ICON_SIZE = { width: 62, height: 62 };
}
