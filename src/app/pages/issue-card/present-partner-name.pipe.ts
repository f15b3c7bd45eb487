import { Pipe, type PipeTransform } from '@angular/core';

/** The name of a partner with the name of their account. */
@Pipe({ name: 'presentPartnerName' })
export class PresentPartnerNamePipe implements PipeTransform {
  transform(name: string, secondName?: string | null): string {
    return secondName ? `${name} / ${secondName}` : name;
  }
}
