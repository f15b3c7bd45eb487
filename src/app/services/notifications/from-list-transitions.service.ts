import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import type { IssueEvent } from '@app/models/issue-with-events';
import { NavController } from '@ionic/angular/nav-controller';

const COMMENT_TYPES = ['add_contact_comment', 'add_employee_comment', 'comment_mention'];
const ATTACHMENTS_TYPE = 'add_attachment';

/** Whether a notification is about a comment. */
export const leadsToHistory = (eventType: unknown): boolean =>
  [...COMMENT_TYPES, ATTACHMENTS_TYPE].includes(String(eventType));

/** Opens the ticket of a notification above the list, so that "back" leads to the list. */
@Injectable({ providedIn: 'root' })
export class FromListTransitionsService {
  private readonly loaderProvider = inject(LoaderProvider);
  private readonly navController = inject(NavController);
  private readonly router = inject(Router);

  async openPage({ eventType, issueSequentialId }: IssueEvent): Promise<void> {
    if (!leadsToHistory(eventType)) return this.openCard(issueSequentialId);
    // Hides the card, over which the conversation opens at once.
    await this.loaderProvider.show({ cssClass: 'white-backdrop' });
    try {
      await this.openCard(issueSequentialId);
      await this.router.navigate(['/issues', issueSequentialId, 'history-events']);
    } finally {
      this.loaderProvider.hide();
    }
  }

  private async openCard(issueSequentialId: number): Promise<void> {
    this.navController.setDirection('forward', false);
    await this.router.navigate(['/issues', issueSequentialId]);
  }
}
