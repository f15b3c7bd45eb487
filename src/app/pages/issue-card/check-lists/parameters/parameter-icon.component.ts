import { ChangeDetectionStrategy, Component, input, type Type } from '@angular/core';
import type { CheckListItemValueType } from '@app/models/check-list-item';
import { Asterisk8IconComponent } from '@kit/icons/asterisk-8-icon.component';
import type { BaseIconComponent } from '@kit/icons/base-icon.component';
import { CameraOutline24IconComponent } from '@kit/icons/camera-outline-24-icon.component';
import { ClockOutlineIconComponent } from '@kit/icons/clock-outline-icon.component';
import { DoneCircle16IconComponent } from '@kit/icons/done-circle-16-icon.component';
import { Message24IconComponent } from '@kit/icons/message-24-icon.component';
import { RepeatOutline24IconComponent } from '@kit/icons/repeat-outline-24-icon.component';
import { WriteOutline24IconComponent } from '@kit/icons/write-outline-24-icon.component';
import { LibIconHostComponent } from '@kit/presenters/lib-icon-host.component';
import { TranslatePipe } from '@ngx-translate/core';

type ParameterIcon = CheckListItemValueType | 'execution-time';

const ICONS: Record<ParameterIcon, Type<BaseIconComponent>> = {
  text: Message24IconComponent,
  files: CameraOutline24IconComponent,
  string: WriteOutline24IconComponent,
  quantity: RepeatOutline24IconComponent,
  'execution-time': ClockOutlineIconComponent,
};

const NAMES: Record<ParameterIcon, string> = {
  text: 'modals.check-list-item-form.text.label',
  files: 'modals.check-list-item-form.file.label',
  string: 'modals.check-list-item-form.string.label',
  quantity: 'modals.check-list-item-form.quantity.label',
  'execution-time': 'modals.check-list-item-form.execution-time.label',
};

/** Shows in a point's row that it asks for a value, and whether it has one. */
@Component({
  selector: 'app-parameter-icon',
  imports: [Asterisk8IconComponent, DoneCircle16IconComponent, LibIconHostComponent, TranslatePipe],
  template: `
    @if (required()) {
      <span class="required"><asterisk-8-icon width="8" height="8" /></span>
    }
    @if (filled()) {
      <done-circle-16-icon class="filled" width="12" height="12" />
    }
    <lib-icon-host [icon]="ICONS[type()]" [size]="20" />
    <span class="spoken">{{ NAMES[type()] | translate }}</span>
    {{ text() }}
  `,
  styles: `
    :host {
      position: relative;
      display: inline-flex;
      align-items: center;
      gap: 4px;
      min-height: 32px;
      box-sizing: border-box;
      padding: 0 6px;
      border-radius: var(--radius-badge);
      background: var(--surface-sunken);
      font-size: var(--text-small-size);
      color: var(--TEXT_BASE_ON_LIGHT_SHIFT_UP);
    }
    .required,
    .filled {
      position: absolute;
      top: -4px;
      border-radius: 50%;
      background: var(--surface);
    }
    .required {
      left: -4px;
      padding: 2px;
      line-height: 0;
      color: var(--ICON_CRITIC_ON_LIGHT);
    }
    .filled {
      right: -4px;
      color: var(--ICON_SUCCESS_ON_LIGHT_SHIFT_UP);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ParameterIconComponent {
  readonly type = input.required<ParameterIcon>();
  readonly required = input(false);
  readonly filled = input(false);
  readonly text = input<string | null>();

  protected readonly ICONS = ICONS;
  protected readonly NAMES = NAMES;
}
