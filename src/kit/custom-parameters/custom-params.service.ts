import { Injectable } from '@angular/core';
import type { ShownParameter } from './custom-parameter';

@Injectable({ providedIn: 'root' })
export class CustomParamsService {
  /** The HTML that the rich-text editor produces for an empty text. */
  private readonly CHECK_EMPTY_CONTENT_REGEXP =
    /\s|<br \/>|<div>|<\/div>|<div style="text-align: (?:center|right);">|<\/?em>|<\/?strong>|<\/?p>|&nbsp;/g;

  fttextParameterIsEmpty(value: string | null | undefined): boolean {
    return value == null || value.replace(this.CHECK_EMPTY_CONTENT_REGEXP, '') === '';
  }

  isValuePresent({ field_type, value }: ShownParameter): boolean {
    switch (field_type) {
      case 'fttext':
        return !this.fttextParameterIsEmpty(value as string | null | undefined);
      case 'ftstring':
      case 'ftdate':
      case 'ftdatetime':
      case 'ftselect':
      case 'ftselect_directory':
      case 'ftsignature':
        return !!value;
      case 'ftmultiselect':
      case 'ftmultiselect_directory':
        return !!(value as { length?: number } | null | undefined)?.length;
      case 'ftcheckbox':
        return typeof value === 'boolean';
      default:
        return false;
    }
  }

  modalName(fieldType: string): string {
    return `${fieldType === 'ftsignature' ? fieldType : ''}CustomParameter`;
  }

  /** The editor of a signature fills the screen. All others open like any modal. */
  modalOptions(fieldType: string): { cssClass: string } | undefined {
    return fieldType === 'ftsignature' ? { cssClass: 'signature-modal' } : undefined;
  }

  showModalName(fieldType: string): string {
    return `show${fieldType}CustomParameter`;
  }
}
