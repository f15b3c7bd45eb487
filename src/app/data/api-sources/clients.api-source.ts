import { inject, Injectable } from '@angular/core';
import { type BodyOrNothing, RequestService } from '@app/core/http/request.service';
import type { Company } from '@app/models/company';
import type { Contact } from '@app/models/contact';
import type { PagedRecords } from '@app/models/paged';

@Injectable({ providedIn: 'root' })
export class ClientsApiSource {
  private readonly requestService = inject(RequestService);

  getClientsFirstPage(): Promise<
    BodyOrNothing<{ companies: PagedRecords<Company>; contacts: PagedRecords<Contact> }>
  > {
    return this.requestService.get('clients');
  }
}
