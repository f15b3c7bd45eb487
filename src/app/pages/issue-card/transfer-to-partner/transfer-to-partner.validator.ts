import { inject, Injectable, signal } from '@angular/core';
import type { Partnership } from '@app/models/partnership';
import { TranslateService } from '@ngx-translate/core';

interface Errors {
  selectedPartner?: string;
  title?: string;
}

/** The errors of one open form for a transfer. */
@Injectable()
export class TransferToPartnerValidator {
  private readonly translate = inject(TranslateService);

  /** The server accepts no more files with a ticket. */
  readonly MAX_ATTACHMENTS_COUNT = 20;

  readonly errors = signal<Errors>({});

  isFieldsValid(partner: Partnership | undefined, title: string): boolean {
    return this.isSelectedPartnerValid(partner) && this.isTitleValid(title);
  }

  isSelectedPartnerValid(partner: Partnership | undefined): boolean {
    return this.check('selectedPartner', !!partner, 'partner');
  }

  isTitleValid(title: string): boolean {
    return this.check('title', !!title.trim(), 'ticket-title');
  }

  private check(field: keyof Errors, isValid: boolean, text: string): boolean {
    const error = isValid
      ? undefined
      : (this.translate.instant(`modals.transfer-to-partner.field-errors.${text}`) as string);
    this.errors.update((errors) => ({ ...errors, [field]: error }));
    return isValid;
  }
}
