import { Pipe, type PipeTransform } from '@angular/core';

/** A partner's account, and the name that it goes by there. */
@Pipe({ name: 'presentPartnerName' })
export class PresentPartnerNamePipe implements PipeTransform {
  transform(name: string, secondName?: string | null): string {
    return secondName ? `${name} / ${secondName}` : name;
  }
}
