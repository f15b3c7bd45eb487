import { Pipe, type PipeTransform } from '@angular/core';

const CLASSES = new Map([
  ['company', 'fas fa-industry'],
  ['maintenance_entity', 'fas fa-building'],
  ['equipment', 'fas fa-server'],
  ['price_list', 'fontello-price-list'],
  ['group', 'fontello-folder'],
]);

/** The style classes that draw the icon of an entry's kind; none for kinds without one. */
@Pipe({ name: 'inheritanceItemClass' })
export class InheritanceItemClassPipe implements PipeTransform {
  transform(type?: string | null): string {
    return CLASSES.get(type ?? '') ?? '';
  }
}
