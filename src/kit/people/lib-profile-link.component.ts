import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { LibUserAvatarComponent } from './lib-user-avatar.component';

@Component({
  selector: 'lib-profile-link',
  imports: [LibUserAvatarComponent],
  template: `
    @if (isRealUserAvatar()) {
      <lib-user-avatar
        class="avatar"
        aria-hidden="true"
        [size]="20"
        [id]="id()"
        [fullName]="fullName()"
        [avatarUrl]="avatarUrl()"
        [isEmployee]="type() === 'Employee'"
      />
    }
    <span class="name">{{ fullName() }}</span>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      min-width: 0;
    }
    .avatar {
      margin-right: 4px;
    }
    .name {
      min-width: 0;
      white-space: nowrap;
      overflow: hidden;
      text-overflow: ellipsis;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibProfileLinkComponent {
  readonly id = input<number | null>();
  readonly fullName = input<string | null>();
  readonly avatarUrl = input<string | null>();
  readonly type = input<string | null>();

  protected readonly isRealUserAvatar = computed(() => (this.id() ?? 0) > 0);
}
