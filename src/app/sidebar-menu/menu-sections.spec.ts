import { type MenuAccess, menuSections } from './menu-sections';

describe('menuSections', () => {
  const titlesFor = (access: Partial<MenuAccess>) =>
    menuSections({
      knowledgeBaseVisible: false,
      maintenanceEntitiesVisible: false,
      hasPage: () => true,
      ...access,
    })
      .flatMap((section) => [section, ...('nested' in section ? section.nested : [])])
      .map(({ title }) => title.replace('components.sidebar-menu.', ''));

  it.each([
    { access: {}, titles: ['issues'] },
    { access: { knowledgeBaseVisible: true }, titles: ['issues', 'knowledge-base'] },
    { access: { maintenanceEntitiesVisible: true }, titles: ['issues'] },
    { access: { user: { can_show_maintenance_entities: true } }, titles: ['issues'] },
    {
      access: { maintenanceEntitiesVisible: true, user: { can_show_maintenance_entities: true } },
      titles: ['issues', 'maintenance-entities'],
    },
    {
      access: { user: { can_show_material_assets_documents: true } },
      titles: ['issues', 'warehouse-accounting', 'material-assets-documents'],
    },
    {
      access: {
        user: { can_show_clients: true, can_show_warehouses: true },
        hasPage: (path: string) => path === '/clients/',
      },
      titles: ['clients'],
    },
  ])('shows what the agent may open: $titles', ({ access, titles }) => {
    expect(titlesFor(access)).toEqual(titles);
  });
});
