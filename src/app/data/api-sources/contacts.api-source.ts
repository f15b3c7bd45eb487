import { inject, Injectable } from '@angular/core';
import { type BodyOrNothing, RequestService } from '@app/core/http/request.service';
import type { RecordAnswer } from '@app/core/records/record-answer';
import type { Contact } from '@app/models/contact';
import type { Issue } from '@app/models/issue';
import type { PagedCollection, PagedRecords } from '@app/models/paged';
import type { HttpClientResult } from '@kit/http/http-client-result';
import { HttpClientService } from '@kit/http/http-client.service';

@Injectable({ providedIn: 'root' })
export class ContactsApiSource {
  private readonly requestService = inject(RequestService);
  private readonly httpClientService = inject(HttpClientService);

  getContacts(params: object): Promise<BodyOrNothing<PagedRecords<Contact>>> {
    return this.requestService.get('contacts', params);
  }

  getContact(contact: number): Promise<RecordAnswer<Contact>> {
    return this.requestService.getRecord(`contacts/${contact}`);
  }

  getContactIssues(contact: number, params: object): Promise<BodyOrNothing<PagedCollection<Issue>>> {
    return this.requestService.get(`contacts/${contact}/issues`, params);
  }

  getCompanyContacts(company: number, params: object): Promise<HttpClientResult<PagedRecords<Contact>>> {
    return this.httpClientService.get(`companies/${company}/contacts`, params);
  }

  getMaintenanceEntityContacts(
    aim: number,
    params: object,
  ): Promise<HttpClientResult<PagedRecords<Contact>>> {
    return this.httpClientService.get(`maintenance_entities/${aim}/contacts`, params);
  }
}
