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
    loadChildren: () => import('./pages/events/events.module').then((m) => m.EventsModule),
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
    loadChildren: () =>
      import('./pages/async-actions/async-actions.module').then((m) => m.AsyncActionsPageModule),
  },
  {
    path: 'companies/:id/attachments',
    loadChildren: () =>
      import('./pages/companies/attachments/company-attachments.module').then(
        (m) => m.CompanyAttachmentsModule,
      ),
  },
  {
    path: 'maintenance_entities/:id/attachments',
    loadChildren: () =>
      import('./pages/maintenance-entities/attachments/maintenance-entity-attachments.module').then(
        (m) => m.MaintenanceEntityAttachmentsModule,
      ),
  },
  {
    path: 'equipments/:id/attachments',
    loadChildren: () =>
      import('./pages/equipments/attachments/equipment-attachments.module').then(
        (m) => m.EquipmentAttachmentsModule,
      ),
  },
  {
    path: 'knowledge_base',
    loadChildren: () =>
      import('./pages/knowledge-base/knowledge-base.module').then((m) => m.KnowledgeBaseModule),
  },
  {
    path: 'companies/:id/issues',
    loadChildren: () =>
      import('./pages/companies/issues/company-issues.module').then((m) => m.CompanyIssuesModule),
  },
  {
    path: 'contacts/:id/issues',
    loadChildren: () =>
      import('./pages/contacts/issues/contact-issues.module').then((m) => m.ContactIssuesModule),
  },
  {
    path: 'equipments/:id/issues',
    loadChildren: () =>
      import('./pages/equipments/issues/equipment-issues.module').then((m) => m.EquipmentIssuesModule),
  },
  {
    path: 'maintenance_entities/:id/issues',
    loadChildren: () =>
      import('./pages/maintenance-entities/issues/maintenance-entity-issues.module').then(
        (m) => m.MaintenanceEntityIssuesModule,
      ),
  },
  ...['companies', 'maintenance_entities', 'equipments'].map((owner) => ({
    path: `${owner}/:id/structure-plan`,
    loadChildren: () =>
      import('./pages/structure-plan/structure-plan.module').then((m) => m.StructurePlanPageModule),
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
    loadChildren: () =>
      import('./pages/equipments/scanned/qr-scanner-equipments.module').then(
        (m) => m.QrScannerEquipmentsModule,
      ),
  },
  {
    path: 'events-redesign',
    loadChildren: () =>
      import('./pages/events-redesign/events-redesign.module').then((m) => m.EventsRedesignModule),
  },
  {
    path: 'clients',
    loadChildren: () => import('./pages/clients/clients.module').then((m) => m.ClientsModule),
  },
  {
    path: 'companies/:id/contacts',
    data: { owner: 'company' },
    loadChildren: () =>
      import('./pages/contacts-list/contacts-list.module').then((m) => m.ContactsListModule),
  },
  {
    path: 'maintenance_entities/:id/contacts',
    data: { owner: 'maintenance_entity' },
    loadChildren: () =>
      import('./pages/contacts-list/contacts-list.module').then((m) => m.ContactsListModule),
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
    loadChildren: () => import('./pages/companies/card/company-card.module').then((m) => m.CompanyCardModule),
  },
  {
    path: 'contacts/:id',
    pathMatch: 'full',
    loadChildren: () => import('./pages/contacts/card/contact-card.module').then((m) => m.ContactCardModule),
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
    loadChildren: () => import('./pages/login/login.module').then((m) => m.LoginPageModule),
  },
  {
    path: 'start-failed',
    loadChildren: () =>
      import('./pages/start-failed/start-failed.module').then((m) => m.StartFailedPageModule),
  },
  ...AGENTS_ROUTES.map((route) => ({ ...route, canMatch: [isSignedIn] })),
  ...(BUILD_SETTINGS.hasComponentLibrary ? LIBRARY_ROUTES : []),
];
