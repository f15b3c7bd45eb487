import type { Type } from '@angular/core';
import { AgreementsIconComponent } from '@kit/icons/agreements-icon.component';
import type { BaseIconComponent } from '@kit/icons/base-icon.component';
import { ClientsIconComponent } from '@kit/icons/clients-icon.component';
import { EquipmentsIconComponent } from '@kit/icons/equipments-icon.component';
import { IssuesIconComponent } from '@kit/icons/issues-icon.component';
import { KnowledgeBaseIconComponent } from '@kit/icons/knowledge-base-icon.component';
import { MaintenanceEntitiesIconComponent } from '@kit/icons/maintenance-entities-icon.component';
import { StockIconComponent } from '@kit/icons/stock-icon.component';

export interface MenuEntry {
  /** The key of a text. */
  title: string;
  path: string;
}

interface MenuPage extends MenuEntry {
  icon: Type<BaseIconComponent>;
}

/** A heading for the entries below it. */
interface MenuGroup {
  title: string;
  icon: Type<BaseIconComponent>;
  nested: MenuEntry[];
}

export type MenuSection = MenuPage | MenuGroup;

const SECTIONS: readonly MenuSection[] = [
  { title: 'components.sidebar-menu.issues', icon: IssuesIconComponent, path: '/issues/' },
  { title: 'components.sidebar-menu.clients', icon: ClientsIconComponent, path: '/clients/' },
  { title: 'components.sidebar-menu.agreements', icon: AgreementsIconComponent, path: '/agreements/' },
  {
    title: 'components.sidebar-menu.maintenance-entities',
    icon: MaintenanceEntitiesIconComponent,
    path: '/maintenance_entities/',
  },
  { title: 'components.sidebar-menu.equipments', icon: EquipmentsIconComponent, path: '/equipments/' },
  {
    title: 'components.sidebar-menu.warehouse-accounting',
    icon: StockIconComponent,
    nested: [
      { title: 'components.sidebar-menu.warehouses', path: '/warehouses/' },
      { title: 'components.sidebar-menu.material-assets-documents', path: '/material_assets/documents/' },
    ],
  },
  {
    title: 'components.sidebar-menu.knowledge-base',
    icon: KnowledgeBaseIconComponent,
    path: '/knowledge_base/',
  },
];

/** The sections that the agent may see. */
export function menuSections(isOpen: (path: string) => boolean): MenuSection[] {
  return SECTIONS.flatMap((section): MenuSection[] => {
    if (!('nested' in section)) return isOpen(section.path) ? [section] : [];
    const nested = section.nested.filter(({ path }) => isOpen(path));
    return nested.length ? [{ ...section, nested }] : [];
  });
}
