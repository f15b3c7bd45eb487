import { Directive, input } from '@angular/core';
import type { PagedRows } from '@app/core/lists/paged-rows';

/** Marks the template of a list's rows and tells it what they are: `<ng-template [listRow]="list" let-company>`. */
@Directive({ selector: 'ng-template[listRow]' })
export class ListRowDirective<T> {
  readonly listRow = input.required<PagedRows<T>>();

  static ngTemplateContextGuard<T>(
    _directive: ListRowDirective<T>,
    _context: unknown,
  ): _context is { $implicit: T } {
    return true;
  }
}
