import { Pipe, type PipeTransform } from '@angular/core';

const CLASSES = new Map([
  ['company', 'fas fa-industry'],
  ['maintenance_entity', 'fas fa-building'],
  ['equipment', 'fas fa-server'],
  ['price_list', 'fontello-price-list'],
  ['group', 'fontello-folder'],
]);

/** The CSS classes of the icon for an entry's type; none for types without an icon. */
@Pipe({ name: 'inheritanceItemClass' })
export class InheritanceItemClassPipe implements PipeTransform {
  transform(type?: string | null): string {
    return CLASSES.get(type ?? '') ?? '';
  }
}
