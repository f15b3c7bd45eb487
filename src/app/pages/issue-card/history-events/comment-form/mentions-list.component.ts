import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { AbsoluteUrlPipe } from '@app/pipes/absolute-url.pipe';
import { Users3OutlineIconComponent } from '@kit/icons/users-3-outline-icon.component';
import { LibUserAvatarComponent } from '@kit/people/lib-user-avatar.component';
import { SanitizerPipe } from '@kit/pipes/sanitizer.pipe';
import { HighlitedTextPipe } from './highlited-text.pipe';
import type { MentionCandidate, MentionGroup } from './mention-group';

@Component({
  selector: 'app-mentions-list',
  imports: [
    AbsoluteUrlPipe,
    HighlitedTextPipe,
    LibUserAvatarComponent,
    SanitizerPipe,
    Users3OutlineIconComponent,
  ],
  template: `
    @for (group of users(); track group.name) {
      <h3>{{ group.name }}</h3>
      @for (user of group.users; track user.id) {
        <button type="button" (mousedown)="handleUserSelect($event, user)">
          @if (user.is_user) {
            <lib-user-avatar
              [fullName]="user.name"
              [avatarUrl]="user.img_url && (user.img_url | absoluteUrl)"
              [isEmployee]="true"
              [size]="32"
            />
          } @else {
            <users-3-outline-icon width="24" height="24" />
          }
          <span class="texts">
            <span [innerHTML]="user.name | highlitedText: searchString() | sanitizer"></span>
            @if (user.is_user) {
              <span
                class="subtitle"
                [innerHTML]="userSubtitle(user) | highlitedText: searchString() | sanitizer"
              ></span>
            }
          </span>
        </button>
      }
    }
  `,
  styles: `
    :host {
      display: block;
      max-height: calc((100vh - var(--keyboard-height, 0px)) * 0.4);
      overflow-y: auto;
      overscroll-behavior: contain;
    }
    h3 {
      margin: 0;
      padding: 10px var(--card-padding) 2px;
      font-size: var(--text-small-size);
      line-height: var(--text-small-line);
      font-weight: 600;
      color: var(--TEXT_FAINT_ON_LIGHT);
    }
    button {
      display: flex;
      align-items: center;
      gap: 10px;
      width: 100%;
      min-height: 52px;
      padding: 4px var(--card-padding);
      text-align: start;
    }
    button:active {
      background: var(--pressed);
    }
    users-3-outline-icon {
      margin: 4px;
      color: var(--ICON_BASE_ON_LIGHT_SHIFT_UP);
    }
    .texts {
      min-width: 0;
    }
    .subtitle {
      display: block;
      font-size: var(--text-small-size);
      line-height: var(--text-small-line);
      color: var(--TEXT_FAINT_ON_LIGHT);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MentionsListComponent {
  readonly users = input.required<readonly MentionGroup[]>();
  readonly searchString = input('');
  readonly userSelected = output<MentionCandidate>();

  /** Stopped, so that the text field keeps the focus and the keyboard stays open. */
  protected handleUserSelect(event: Event, user: MentionCandidate): void {
    event.preventDefault();
    event.stopPropagation();
    this.userSelected.emit(user);
  }

  protected userSubtitle({ login, email }: MentionCandidate): string {
    return [login, email].filter(Boolean).join(' ');
  }
}
