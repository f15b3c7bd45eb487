import { inject, Injectable } from '@angular/core';
import { NetworkService } from '@app/core/network/network.service';
import { ModalPages } from '@app/core/ui/modal-pages';
import type { Issue } from '@app/models/issue';
import type { NewIssueOrigin } from '@app/models/new-issue';

/** Opens the form for a new ticket. Returns the created ticket, or nothing. Lists hear of it by themselves. */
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
