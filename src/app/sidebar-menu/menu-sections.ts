import type { Type } from '@angular/core';
import type { CurrentUser } from '@app/models/current-user';
import { AgreementsIconComponent } from '@kit/icons/agreements-icon.component';
import type { BaseIconComponent } from '@kit/icons/base-icon.component';
import { ClientsIconComponent } from '@kit/icons/clients-icon.component';
import { EquipmentsIconComponent } from '@kit/icons/equipments-icon.component';
import { IssuesIconComponent } from '@kit/icons/issues-icon.component';
import { KnowledgeBaseIconComponent } from '@kit/icons/knowledge-base-icon.component';
import { MaintenanceEntitiesIconComponent } from '@kit/icons/maintenance-entities-icon.component';
import { StockIconComponent } from '@kit/icons/stock-icon.component';

/** What decides on the sections that an agent sees. */
export interface MenuAccess {
  user?: Partial<CurrentUser>;
  knowledgeBaseVisible: boolean;
  maintenanceEntitiesVisible: boolean;
  hasPage: (path: string) => boolean;
}

export interface MenuEntry {
  /** Key of the text. */
  title: string;
  path: string;
  isAllowed: (access: MenuAccess) => boolean;
}

interface MenuPage extends MenuEntry {
  icon: Type<BaseIconComponent>;
}

/** Only names the entries below it. */
interface MenuGroup {
  title: string;
  icon: Type<BaseIconComponent>;
  nested: MenuEntry[];
}

export type MenuSection = MenuPage | MenuGroup;

type UserFlag = Extract<keyof CurrentUser, `can_show_${string}`>;

const may =
  (flag: UserFlag) =>
  ({ user }: MenuAccess): boolean =>
    user?.[flag] === true;

const SECTIONS: readonly MenuSection[] = [
  {
    title: 'components.sidebar-menu.issues',
    icon: IssuesIconComponent,
    path: '/issues/',
    isAllowed: () => true,
  },
  {
    title: 'components.sidebar-menu.clients',
    icon: ClientsIconComponent,
    path: '/clients/',
    isAllowed: may('can_show_clients'),
  },
  {
    title: 'components.sidebar-menu.agreements',
    icon: AgreementsIconComponent,
    path: '/agreements/',
    isAllowed: may('can_show_agreements'),
  },
  {
    title: 'components.sidebar-menu.maintenance-entities',
    icon: MaintenanceEntitiesIconComponent,
    path: '/maintenance_entities/',
    isAllowed: (access) => access.maintenanceEntitiesVisible && may('can_show_maintenance_entities')(access),
  },
  {
    title: 'components.sidebar-menu.equipments',
    icon: EquipmentsIconComponent,
    path: '/equipments/',
    isAllowed: may('can_show_equipments'),
  },
  {
    title: 'components.sidebar-menu.warehouse-accounting',
    icon: StockIconComponent,
    nested: [
      {
        title: 'components.sidebar-menu.warehouses',
        path: '/warehouses/',
        isAllowed: may('can_show_warehouses'),
      },
      {
        title: 'components.sidebar-menu.material-assets-documents',
        path: '/material_assets/documents/',
        isAllowed: may('can_show_material_assets_documents'),
      },
    ],
  },
  {
    title: 'components.sidebar-menu.knowledge-base',
    icon: KnowledgeBaseIconComponent,
    path: '/knowledge_base/',
    isAllowed: ({ knowledgeBaseVisible }) => knowledgeBaseVisible,
  },
];

export function menuSections(access: MenuAccess): MenuSection[] {
  const isShown = ({ path, isAllowed }: MenuEntry) => access.hasPage(path) && isAllowed(access);
  return SECTIONS.flatMap((section): MenuSection[] => {
    if (!('nested' in section)) return isShown(section) ? [section] : [];
    const nested = section.nested.filter(isShown);
    return nested.length ? [{ ...section, nested }] : [];
  });
}
