import { inject, Injectable } from '@angular/core';
import { NetworkService } from '@app/core/network/network.service';
import { ModalPages } from '@app/core/ui/modal-pages';
import type { Issue } from '@app/models/issue';
import type { NewIssueOrigin } from '@app/models/new-issue';

/** Lets the agent create a ticket. Returns it, or nothing when there is none; every list hears of it by itself. */
@Injectable({ providedIn: 'root' })
export class CreateIssueUseCase {
  private readonly modalPages = inject(ModalPages);
  private readonly networkService = inject(NetworkService);

  async execute(origin: NewIssueOrigin = {}): Promise<Issue | undefined> {
    if (!this.networkService.hasConnection(true)) return undefined;
    const { IssueCreateFormModalComponent } = await import('./issue-create-form-modal.component');
    const answer = await this.modalPages.open<{ issue?: Issue }>(IssueCreateFormModalComponent, origin);
    return answer?.issue;
  }
}
