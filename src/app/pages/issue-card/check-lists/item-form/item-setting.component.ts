import { ChangeDetectionStrategy, Component, input, output, type Type } from '@angular/core';
import { LibToggleComponent } from '@kit/fields/lib-toggle.component';
import type { BaseIconComponent } from '@kit/icons/base-icon.component';
import { LibIconHostComponent } from '@kit/presenters/lib-icon-host.component';

/** A switch with further settings that are shown while it is on. */
@Component({
  selector: 'app-item-setting',
  imports: [LibIconHostComponent, LibToggleComponent],
  template: `
    <div class="row">
      <lib-icon-host [icon]="icon()" [size]="24" />
      <lib-toggle [label]="label()" [checked]="checked()" (toggle)="toggle.emit($event)" />
    </div>
    @if (checked()) {
      <ng-content />
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: 10px;
      padding: 4px var(--card-padding);
    }
    .row {
      display: flex;
      align-items: center;
      gap: 12px;
      color: var(--ICON_BASE_ON_LIGHT_SHIFT_UP);
    }
    lib-toggle {
      --text-small-size: var(--text-size);
      --text-small-line: var(--text-line);
      flex: 1;
      flex-direction: row-reverse;
      justify-content: space-between;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ItemSettingComponent {
  readonly icon = input.required<Type<BaseIconComponent>>();
  readonly label = input.required<string>();
  readonly checked = input.required<boolean>();

  readonly toggle = output<boolean>();
}
