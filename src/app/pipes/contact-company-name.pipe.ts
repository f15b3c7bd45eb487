import { inject, Pipe, type PipeTransform } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';

type Named = { id?: number; name?: string } | null | undefined;

/** The company and contact of a ticket on one line. The id of "none" is not above zero. */
@Pipe({ name: 'contactCompanyName' })
export class ContactCompanyNamePipe implements PipeTransform {
  private readonly translate = inject(TranslateService);

  transform(client: readonly [company: Named, contact: Named]): string {
    const names = client.flatMap((named) => (named?.id && named.id > 0 && named.name ? [named.name] : []));
    return names.join(', ') || (this.translate.instant('pipes.contact-company-name.no-client') as string);
  }
}
