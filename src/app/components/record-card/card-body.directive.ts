import { Directive, input } from '@angular/core';
import type { ShownRecord } from '@app/core/records/shown-record';
import type { ChangeableRecords, RecordKind } from '@app/core/records/record-changes';

/**
 * The template of a card's content. It tells the template the type of the record: `<ng-template [cardBody]="shown"
 * let-contact>`.
 */
@Directive({ selector: 'ng-template[cardBody]' })
export class CardBodyDirective<K extends RecordKind, T extends ChangeableRecords[K]> {
  readonly cardBody = input.required<ShownRecord<K, T>>();

  static ngTemplateContextGuard<K extends RecordKind, T extends ChangeableRecords[K]>(
    _directive: CardBodyDirective<K, T>,
    _context: unknown,
  ): _context is { $implicit: T } {
    return true;
  }
}
