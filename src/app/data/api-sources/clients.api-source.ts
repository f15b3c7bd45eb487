import { inject, Injectable } from '@angular/core';
import type { Company } from '@app/data/models/company';
import type { Contact } from '@app/data/models/contact';
import type { PagedRecords } from '@app/data/models/paged';
import { type BodyOrNothing, RequestService } from '@app/services/http/request.service';

@Injectable({ providedIn: 'root' })
export class ClientsApiSource {
  private readonly requestService = inject(RequestService);

  getClientsFirstPage(): Promise<
    BodyOrNothing<{ companies: PagedRecords<Company>; contacts: PagedRecords<Contact> }>
  > {
    return this.requestService.get('clients');
  }
}
