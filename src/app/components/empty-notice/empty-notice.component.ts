import { NgComponentOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, input, type Type } from '@angular/core';
import type { BaseIconComponent } from '@kit/icons/base-icon.component';
import { Search24IconComponent } from '@kit/icons/search-24-icon.component';

/** Stands in place of a list and says why there are no rows. */
@Component({
  selector: 'app-empty-notice',
  imports: [NgComponentOutlet],
  template: `
    <span class="empty-picture"
      ><ng-container [ngComponentOutlet]="icon()" [ngComponentOutletInputs]="ICON_SIZE"
    /></span>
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
      text-wrap: balance;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EmptyNoticeComponent {
  readonly icon = input(Search24IconComponent, {
    transform: (icon?: Type<BaseIconComponent>) => icon ?? Search24IconComponent,
  });

  protected readonly ICON_SIZE = { width: 44, height: 44 };
}
