import { inject, Injectable } from '@angular/core';
import { OwnerIssuesViewModel } from '@app/components/issues-list-frame/owner-issues.view-model';
import { ContactsRepository } from '@app/data/repositories/contacts.repository';

@Injectable()
export class ContactIssuesViewModel extends OwnerIssuesViewModel {
  private readonly repository = inject(ContactsRepository);

  protected loadPage(page: number, sort: string) {
    return this.repository.getContactIssues(this.ownerNumber, page, sort);
  }
}
