import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { AvatarIconComponent } from '../icons/avatar-icon.component';
import { InitialsPipe } from '../pipes/initials.pipe';
import { AVATAR_PALETTE } from './avatar-palette';
import { LibAvatarComponent } from './lib-avatar.component';

const ICON_SIZE_PADDING = 8;

@Component({
  selector: 'lib-user-avatar',
  imports: [AvatarIconComponent, InitialsPipe, LibAvatarComponent],
  host: { role: 'img', '[attr.aria-label]': 'fullName()' },
  template: `
    <lib-avatar
      class="avatar"
      [class]="avatarType()"
      [type]="avatarType()"
      [initials]="fullName() | initials"
      [avatarUrl]="avatarUrl()"
      [size]="size()"
      [style.--avatar-background-color]="backgroundColor()"
    >
      <avatar-icon [width]="iconSize()" [height]="iconSize()" />
    </lib-avatar>
  `,
  styles: `
    :host {
      display: inline-flex;
      vertical-align: middle;
      flex: none;
    }
    .avatar {
      --background-color: var(--avatar-background-color, var(--COMPLEMENT_GOLD_UP));
      --border-color: var(--background-color);
      --color: var(--ICON_BASE_ON_LIGHT);
    }
    .image {
      --border-color: transparent;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibUserAvatarComponent {
  readonly id = input<number | null>();
  readonly fullName = input<string | null>();
  readonly avatarUrl = input<string | null>();
  readonly isEmployee = input(false);
  readonly size = input(24);

  protected readonly iconSize = computed(() => this.size() - ICON_SIZE_PADDING);
  protected readonly avatarType = computed(() => {
    if (!this.isEmployee()) return 'custom';
    return this.avatarUrl() ? 'image' : 'initials';
  });
  protected readonly backgroundColor = computed(
    () => AVATAR_PALETTE[(this.id() ?? NaN) % AVATAR_PALETTE.length],
  );
}
