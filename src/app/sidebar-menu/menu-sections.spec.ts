import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { APP_ROUTES } from '@app/app.routes';
import { NetworkService } from '@app/core/network/network.service';
import { CurrentUserProvider } from '@app/core/session/current-user.provider';
import { SettingsModel } from '@app/core/settings/settings.model';
import type { FunctionalBlocks } from '@app/models/account-settings';
import type { CurrentUser } from '@app/models/current-user';
import { type Address, PageLinks } from '@app/services/permissions/page-links.service';
import { of } from 'rxjs';
import { menuSections } from './menu-sections';

describe('the links that an agent is offered', () => {
  const linksOf = (user: Partial<CurrentUser>, functional_blocks?: FunctionalBlocks) => {
    TestBed.configureTestingModule({
      providers: [
        provideRouter(APP_ROUTES),
        { provide: CurrentUserProvider, useValue: { user$: of(user) } },
        { provide: NetworkService, useValue: {} },
        { provide: SettingsModel, useValue: { accountSettings$: of({ functional_blocks }) } },
      ],
    });
    return TestBed.inject(PageLinks);
  };

  it.each<[Partial<CurrentUser>, FunctionalBlocks, string[]]>([
    [{}, {}, ['issues']],
    [{}, { knowledge_base_active: true }, ['issues', 'knowledge-base']],
    [{}, { maintenance_entities_active: true }, ['issues']],
    [{ can_show_maintenance_entities: true }, {}, ['issues']],
    [
      { can_show_maintenance_entities: true },
      { maintenance_entities_active: true },
      ['issues', 'maintenance-entities'],
    ],
    [
      { can_show_material_assets_documents: true },
      {},
      ['issues', 'warehouse-accounting', 'material-assets-documents'],
    ],
  ])('with %j and %j lead from the menu to the sections %j', (user, blocks, titles) => {
    const links = linksOf(user, blocks);
    const sections = menuSections((path) => !!links.to(path)).flatMap((section) => [
      section,
      ...('nested' in section ? section.nested : []),
    ]);
    expect(sections.map(({ title }) => title.replace('components.sidebar-menu.', ''))).toEqual(titles);
  });

  const ofCompany = ['/maintenance_entities', { recordType: 'company', resourceId: 5 }];
  it.each<[Address, string | undefined]>([
    [['/', 'issues', 7, 'history-events'], '/issues/7/history-events'],
    ['/issues/7/reports', undefined],
    [['/companies', undefined], undefined],
    ['/companies/7', '/companies/7'],
    ['/agreements/7', undefined],
    ['/agreements', '/agreements'],
    ['/warehouses/7/remainders', undefined],
    ['/maintenance_entities', undefined],
    [ofCompany, '/maintenance_entities;recordType=company;resourceId=5'],
  ])('lead to %j: %s', (address, link) => {
    const blocks = { clients_active: true, agreements_active: false, maintenance_entities_active: true };
    expect(linksOf({ can_show_agreements: true }, blocks).to(address)).toBe(link);
  });

  it('stay open while nobody knows what the account has switched off', () => {
    expect(linksOf({}).to('/contacts/7')).toBe('/contacts/7');
  });
});
