import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import type { IssueAuthorCard } from '@app/models/issue';
import { LibAlertOptionButtonComponent } from '@kit/alerts/lib-alert-option-button.component';
import { EmailLinkDirective } from '@kit/directives/email-link.directive';
import { PhoneLinkDirective } from '@kit/directives/phone-link.directive';
import { LibUserAvatarComponent } from '@kit/people/lib-user-avatar.component';
import { LibAbsoluteUrlPipe } from '@kit/pipes/lib-absolute-url.pipe';
import { LibInlineModalComponent } from '@kit/rows/lib-inline-modal.component';
import { TranslatePipe } from '@ngx-translate/core';

/** The contact data of the ticket's author. */
@Component({
  selector: 'app-issue-card-author-modal',
  imports: [
    EmailLinkDirective,
    LibAbsoluteUrlPipe,
    LibAlertOptionButtonComponent,
    LibInlineModalComponent,
    LibUserAvatarComponent,
    PhoneLinkDirective,
    TranslatePipe,
  ],
  templateUrl: './issue-card-author-modal.component.html',
  styleUrls: ['../labelled-values.css', './issue-card-author-modal.component.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IssueCardAuthorModalComponent {
  readonly author = input.required<IssueAuthorCard>();
  readonly isOpen = input(false);
  readonly handleClose = output();
}
