import { inject } from '@angular/core';
import { type CanMatchFn, Router, type Routes } from '@angular/router';
import { BUILD_SETTINGS } from './core/configuration/build-settings';
import { Environment } from './core/configuration/environment';
import { AuthorizationService } from './services/sign-in/authorization.service';

/** A browser's back button would lead the next person to the pages of the agent who has left. */
const isSignedIn: CanMatchFn = () =>
  inject(AuthorizationService).authorized$.value || inject(Router).createUrlTree(['/login']);

const LIBRARY_ROUTES: Routes = [
  {
    path: 'component-library',
    loadChildren: () =>
      import('./pages/component-library/component-library.module').then((m) => m.ComponentLibraryModule),
  },
];

/** Kept for comparison; customers only have the newer one. */
const OLDER_ROUTES: Routes = [
  {
    path: 'events',
    loadComponent: () => import('./pages/events-older/legacy-events.page').then((m) => m.LegacyEventsPage),
  },
];

const AGENTS_ROUTES: Routes = [
  {
    path: 'issues',
    loadChildren: () => import('./pages/issues/issues.module').then((m) => m.IssuesPageModule),
  },
  {
    path: 'search-form',
    loadChildren: () =>
      import('./pages/issues/search/form/issues-search-form.module').then(
        (m) => m.IssuesSearchFormPageModule,
      ),
  },
  {
    path: 'issues-map',
    loadChildren: () => import('./pages/issues-map/issues-map.module').then((m) => m.IssuesMapModule),
  },
  {
    path: 'async-actions',
    loadComponent: () => import('./pages/async-actions/async-actions.page').then((m) => m.AsyncActionsPage),
  },
  {
    path: 'companies/:id/attachments',
    loadComponent: () =>
      import('./pages/companies/attachments/company-attachments.page').then((m) => m.CompanyAttachmentsPage),
  },
  {
    path: 'maintenance_entities/:id/attachments',
    loadComponent: () =>
      import('./pages/maintenance-entities/attachments/maintenance-entity-attachments.page').then(
        (m) => m.MaintenanceEntityAttachmentsPage,
      ),
  },
  {
    path: 'equipments/:id/attachments',
    loadComponent: () =>
      import('./pages/equipments/attachments/equipment-attachments.page').then(
        (m) => m.EquipmentAttachmentsPage,
      ),
  },
  {
    path: 'knowledge_base',
    loadChildren: () =>
      import('./pages/knowledge-base/knowledge-base.module').then((m) => m.KnowledgeBaseModule),
  },
  {
    path: 'companies/:id/issues',
    loadComponent: () =>
      import('./pages/companies/issues/company-issues.page').then((m) => m.CompanyIssuesPage),
  },
  {
    path: 'contacts/:id/issues',
    loadComponent: () =>
      import('./pages/contacts/issues/contact-issues.page').then((m) => m.ContactIssuesPage),
  },
  {
    path: 'equipments/:id/issues',
    loadComponent: () =>
      import('./pages/equipments/issues/equipment-issues.page').then((m) => m.EquipmentIssuesPage),
  },
  {
    path: 'maintenance_entities/:id/issues',
    loadComponent: () =>
      import('./pages/maintenance-entities/issues/maintenance-entity-issues.page').then(
        (m) => m.MaintenanceEntityIssuesPage,
      ),
  },
  ...['companies', 'maintenance_entities', 'equipments'].map((owner) => ({
    path: `${owner}/:id/structure-plan`,
    loadComponent: () =>
      import('./pages/structure-plan/structure-plan.page').then((m) => m.StructurePlanPage),
  })),
  {
    path: 'companies/:id/equipments',
    loadChildren: () =>
      import('./pages/equipments/list/owner-equipments.modules').then((m) => m.CompanyEquipmentsModule),
  },
  {
    path: 'maintenance_entities/:id/equipments',
    loadChildren: () =>
      import('./pages/equipments/list/owner-equipments.modules').then(
        (m) => m.MaintenanceEntityEquipmentsModule,
      ),
  },
  {
    path: 'agreements/:id/equipments',
    loadChildren: () =>
      import('./pages/equipments/list/owner-equipments.modules').then((m) => m.AgreementEquipmentsModule),
  },
  {
    path: 'agreements',
    loadChildren: () => import('./pages/agreements/agreements.module').then((m) => m.AgreementsPageModule),
  },
  {
    path: 'equipments',
    loadChildren: () => import('./pages/equipments/equipments.module').then((m) => m.EquipmentsModule),
  },
  {
    path: 'qr-scanner-equipments',
    loadComponent: () =>
      import('./pages/equipments/scanned/qr-scanner-equipments.page').then((m) => m.QrScannerEquipmentsPage),
  },
  {
    path: 'events-redesign',
    loadComponent: () => import('./pages/events/events.page').then((m) => m.PageEventsRedesign),
  },
  {
    path: 'clients',
    loadComponent: () => import('./pages/clients/clients.page').then((m) => m.ClientsPage),
  },
  {
    path: 'companies/:id/contacts',
    data: { owner: 'company' },
    loadComponent: () => import('./pages/contacts/list/contacts-list.page').then((m) => m.ContactsListPage),
  },
  {
    path: 'maintenance_entities/:id/contacts',
    data: { owner: 'maintenance_entity' },
    loadComponent: () => import('./pages/contacts/list/contacts-list.page').then((m) => m.ContactsListPage),
  },
  {
    path: 'maintenance_entities',
    loadChildren: () =>
      import('./pages/maintenance-entities/maintenance-entities.module').then(
        (m) => m.MaintenanceEntitiesModule,
      ),
  },
  {
    path: 'companies/:id',
    pathMatch: 'full',
    loadComponent: () => import('./pages/companies/card/company-card.page').then((m) => m.CompanyCardPage),
  },
  {
    path: 'contacts/:id',
    pathMatch: 'full',
    loadComponent: () => import('./pages/contacts/card/contact-card.page').then((m) => m.ContactCardPage),
  },
  {
    path: 'material_assets/documents',
    loadChildren: () =>
      import('./pages/documents/documents.module').then((m) => m.MaterialAssetsDocumentsModule),
  },
  {
    path: 'warehouses',
    loadChildren: () => import('./pages/warehouses/warehouses.module').then((m) => m.WarehousesPageModule),
  },
  ...(new Environment().isProduction() ? [] : OLDER_ROUTES),
];

export const APP_ROUTES: Routes = [
  {
    path: 'login',
    loadComponent: () => import('./pages/login/login.page').then((m) => m.LoginPage),
  },
  {
    path: 'start-failed',
    loadComponent: () => import('./pages/start-failed/start-failed.page').then((m) => m.StartFailedPage),
  },
  ...AGENTS_ROUTES.map((route) => ({ ...route, canMatch: [isSignedIn] })),
  ...(BUILD_SETTINGS.hasComponentLibrary ? LIBRARY_ROUTES : []),
];
