import { inject, Injectable } from '@angular/core';
import { ApiReader } from '@app/core/http/api-reader';
import { type BodyOrNothing, RequestService } from '@app/core/http/request.service';
import type { RecordAnswer } from '@app/core/records/record-answer';
import type { Contact } from '@app/models/contact';
import type { Issue } from '@app/models/issue';
import type { PagedCollection, PagedRecords } from '@app/models/paged';

@Injectable({ providedIn: 'root' })
export class ContactsApiSource {
  private readonly requestService = inject(RequestService);
  private readonly reader = inject(ApiReader);

  getContacts(params: object): Promise<BodyOrNothing<PagedRecords<Contact>>> {
    return this.requestService.get('contacts', params);
  }

  getContact(contact: number): Promise<RecordAnswer<Contact>> {
    return this.requestService.getRecord(`contacts/${contact}`);
  }

  getContactIssues(contact: number, params: object): Promise<BodyOrNothing<PagedCollection<Issue>>> {
    return this.requestService.get(`contacts/${contact}/issues`, params);
  }

  getCompanyContacts(company: number, params: object): Promise<BodyOrNothing<PagedRecords<Contact>>> {
    return this.reader.get(`companies/${company}/contacts`, params);
  }

  getMaintenanceEntityContacts(aim: number, params: object): Promise<BodyOrNothing<PagedRecords<Contact>>> {
    return this.reader.get(`maintenance_entities/${aim}/contacts`, params);
  }
}
