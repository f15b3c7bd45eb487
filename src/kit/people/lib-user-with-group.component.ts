import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { LibAbsoluteUrlPipe } from '../pipes/lib-absolute-url.pipe';
import { LibProfileLinkComponent } from './lib-profile-link.component';

export interface PresentedUser {
  id: number;
  name?: string;
  avatar_url?: string | null;
  avatarUrl?: string | null;
}

@Component({
  selector: 'lib-user-with-group',
  imports: [LibAbsoluteUrlPipe, LibProfileLinkComponent],
  template: `
    @if (group(); as group) {
      <div class="group" [class.with-user]="user()">
        <span class="name">{{ group.name }}</span>
        @if (user()) {
          <span class="divider">/</span>
        }
      </div>
    }
    @if (user(); as user) {
      <lib-profile-link
        class="user"
        type="Employee"
        [id]="user.id"
        [fullName]="user.name"
        [avatarUrl]="displayAvatar() | absoluteUrl"
      />
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      min-width: 0;
      font-size: var(--text-size);
      font-weight: 500;
      line-height: var(--text-line);
    }
    .group {
      display: flex;
    }
    .with-user {
      padding-bottom: 4px;
    }
    .name {
      white-space: nowrap;
      overflow: hidden;
      text-overflow: ellipsis;
    }
    .divider {
      flex: none;
      padding: 0 4px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibUserWithGroupComponent {
  readonly user = input<PresentedUser | null>();
  readonly group = input<{ name?: string } | null>();
  /** Replaces the user's avatar; an empty text hides it. */
  readonly avatarOverride = input<string | null>();

  protected readonly displayAvatar = computed(() => {
    const override = this.avatarOverride();
    if (override !== undefined) return override;
    return this.user()?.avatar_url || this.user()?.avatarUrl;
  });
}
