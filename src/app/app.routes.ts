import { inject } from '@angular/core';
import { type CanMatchFn, Router, type Routes } from '@angular/router';
import { BUILD_SETTINGS } from './core/configuration/build-settings';
import { Environment } from './core/configuration/environment';
import { AuthorizationService } from './services/sign-in/authorization.service';

/** By the browser's back button the next person would reach the pages of the agent who has signed out. */
const isSignedIn: CanMatchFn = () =>
  inject(AuthorizationService).authorized$.value || inject(Router).createUrlTree(['/login']);

const LIBRARY_ROUTES: Routes = [
  {
    path: 'component-library',
    loadChildren: () =>
      import('./pages/component-library/component-library.routes').then((m) => m.COMPONENT_LIBRARY_ROUTES),
  },
];

/** For comparison only: customers have the newer page. */
const OLDER_ROUTES: Routes = [
  {
    path: 'events',
    loadComponent: () => import('./pages/events-older/legacy-events.page').then((m) => m.LegacyEventsPage),
  },
];

const ISSUES_ROUTES: Routes = [
  {
    path: 'issues',
    loadComponent: () => import('./pages/issues/issues.page').then((m) => m.IssuesPage),
  },
  {
    path: 'issues/:id',
    loadComponent: () => import('./pages/issue-card/issue-card.page').then((m) => m.IssueCardPage),
  },
  {
    path: 'issues/:id/attachments',
    loadComponent: () =>
      import('./pages/issue-card/attachments/issue-attachments.page').then((m) => m.IssueAttachmentsPage),
  },
  {
    path: 'issues/:id/check-lists',
    loadComponent: () =>
      import('./pages/issue-card/check-lists/check-list.page').then((m) => m.CheckListPage),
  },
  {
    path: 'issues/:id/history-events',
    loadComponent: () =>
      import('./pages/issue-card/history-events/history-events.page').then((m) => m.HistoryEventsPage),
  },
  {
    path: 'issues/:id/nested-issues',
    loadComponent: () =>
      import('./pages/issue-card/nested-issues/nested-issues.page').then((m) => m.NestedIssuesPage),
  },
  {
    path: 'issues/:id/partnerships-client-info',
    loadComponent: () =>
      import('./pages/issue-card/partnerships-client-info/partnerships-client-info.page').then(
        (m) => m.PartnershipsClientInfoPage,
      ),
  },
  {
    path: 'issues/:id/printed-forms',
    loadComponent: () =>
      import('./pages/issue-card/printed-forms/printed-forms.page').then((m) => m.PrintedFormsPage),
  },
  {
    path: 'issues/:id/services',
    loadComponent: () => import('./pages/issue-card/services/services.page').then((m) => m.ServicesPage),
  },
  {
    path: 'search-form',
    loadComponent: () =>
      import('./pages/issues/search/form/issues-search-form.page').then((m) => m.IssuesSearchFormPage),
  },
  {
    path: 'search-form/issues-search-list',
    loadComponent: () =>
      import('./pages/issues/search/list/issues-search-list.page').then((m) => m.IssuesSearchListPage),
  },
  {
    path: 'issues-map',
    loadComponent: () => import('./pages/issues-map/issues-map.page').then((m) => m.IssuesMapPage),
  },
  {
    path: 'issues-map/issues',
    loadComponent: () => import('./pages/issues-map/issues/map-issues.page').then((m) => m.MapIssuesPage),
  },
];

/** Pages that several kinds of records share. The route's `data` names the kind. */
const OWNERS_ROUTES: Routes = [
  ...['companies', 'contacts', 'equipments', 'maintenance_entities'].map((owner) => ({
    path: `${owner}/:id/issues`,
    data: { owner },
    loadComponent: () => import('./pages/owner-issues/owner-issues.page').then((m) => m.OwnerIssuesPage),
  })),
  ...['companies', 'equipments', 'maintenance_entities'].map((owner) => ({
    path: `${owner}/:id/structure-plan`,
    loadComponent: () =>
      import('./pages/structure-plan/structure-plan.page').then((m) => m.StructurePlanPage),
  })),
  ...['companies', 'maintenance_entities'].map((owner) => ({
    path: `${owner}/:id/contacts`,
    data: { owner },
    loadComponent: () => import('./pages/contacts/list/contacts-list.page').then((m) => m.ContactsListPage),
  })),
  ...['agreements', 'companies', 'maintenance_entities'].map((owner) => ({
    path: `${owner}/:id/equipments`,
    data: { owner },
    loadComponent: () => import('./pages/equipments/list/equipments.page').then((m) => m.EquipmentsPage),
  })),
];

const CLIENTS_ROUTES: Routes = [
  {
    path: 'clients',
    loadComponent: () => import('./pages/clients/clients.page').then((m) => m.ClientsPage),
  },
  {
    path: 'companies/:id',
    loadComponent: () => import('./pages/companies/card/company-card.page').then((m) => m.CompanyCardPage),
  },
  {
    path: 'companies/:id/attachments',
    loadComponent: () =>
      import('./pages/companies/attachments/company-attachments.page').then((m) => m.CompanyAttachmentsPage),
  },
  {
    path: 'contacts/:id',
    loadComponent: () => import('./pages/contacts/card/contact-card.page').then((m) => m.ContactCardPage),
  },
  {
    path: 'agreements',
    loadComponent: () => import('./pages/agreements/list/agreements.page').then((m) => m.AgreementsPage),
  },
  {
    path: 'agreements/:id',
    loadComponent: () =>
      import('./pages/agreements/card/agreement-card.page').then((m) => m.AgreementCardPage),
  },
  {
    path: 'agreements/:id/service-periods',
    loadComponent: () =>
      import('./pages/agreements/service-periods/service-periods.page').then((m) => m.ServicePeriodsPage),
  },
  {
    path: 'maintenance_entities',
    loadComponent: () =>
      import('./pages/maintenance-entities/list/maintenance-entities.page').then(
        (m) => m.MaintenanceEntitiesPage,
      ),
  },
  {
    path: 'maintenance_entities/:id',
    loadComponent: () =>
      import('./pages/maintenance-entities/card/maintenance-entity-card.page').then(
        (m) => m.MaintenanceEntityCardPage,
      ),
  },
  {
    path: 'maintenance_entities/:id/attachments',
    loadComponent: () =>
      import('./pages/maintenance-entities/attachments/maintenance-entity-attachments.page').then(
        (m) => m.MaintenanceEntityAttachmentsPage,
      ),
  },
];

const EQUIPMENTS_ROUTES: Routes = [
  {
    path: 'equipments',
    loadComponent: () => import('./pages/equipments/list/equipments.page').then((m) => m.EquipmentsPage),
  },
  {
    path: 'equipments/:id',
    loadComponent: () =>
      import('./pages/equipments/card/equipment-card.page').then((m) => m.EquipmentCardPage),
  },
  {
    path: 'equipments/:id/attachments',
    loadComponent: () =>
      import('./pages/equipments/attachments/equipment-attachments.page').then(
        (m) => m.EquipmentAttachmentsPage,
      ),
  },
  {
    path: 'equipments/:id/nested-equipments',
    loadComponent: () =>
      import('./pages/equipments/nested/nested-equipments.page').then((m) => m.NestedEquipmentsPage),
  },
  {
    path: 'qr-scanner-equipments',
    loadComponent: () =>
      import('./pages/equipments/scanned/qr-scanner-equipments.page').then((m) => m.QrScannerEquipmentsPage),
  },
];

const STOCK_ROUTES: Routes = [
  {
    path: 'warehouses',
    loadComponent: () => import('./pages/warehouses/list/warehouses.page').then((m) => m.WarehousesPage),
  },
  {
    path: 'warehouses/:id',
    loadComponent: () =>
      import('./pages/warehouses/card/warehouse-card.page').then((m) => m.WarehouseCardPage),
  },
  {
    path: 'warehouses/:id/remainders',
    loadComponent: () =>
      import('./pages/warehouses/card/remainders/warehouse-remainders.page').then(
        (m) => m.WarehouseRemaindersPage,
      ),
  },
  {
    path: 'warehouses/:id/equipments',
    loadComponent: () =>
      import('./pages/warehouses/card/equipments/warehouse-equipments.page').then(
        (m) => m.WarehouseEquipmentsPage,
      ),
  },
  // A ticket's documents have pages of their own below the ticket, where they can be changed.
  ...['material_assets/documents', 'issues/:id/documents'].flatMap((list) => [
    {
      path: list,
      loadComponent: () =>
        import('./pages/documents/list/material-assets-documents.page').then(
          (m) => m.MaterialAssetsDocumentsPage,
        ),
    },
    {
      path: `${list}/:documentSequentialId`,
      loadComponent: () =>
        import('./pages/documents/card/material-assets-document-card.page').then(
          (m) => m.MaterialAssetsDocumentCardPage,
        ),
    },
    {
      path: `${list}/:documentSequentialId/material-assets`,
      loadComponent: () =>
        import('./pages/documents/document-items/document-items.page').then((m) => m.DocumentItemsPage),
    },
    {
      path: `${list}/:documentSequentialId/equipments`,
      loadComponent: () =>
        import('./pages/documents/document-equipments/document-equipments.page').then(
          (m) => m.DocumentEquipmentsPage,
        ),
    },
  ]),
];

/** Sections and articles are named by number, alone or after their title. */
const KNOWLEDGE_BASE_ROUTES: Routes = [
  // The account's website uses both addresses.
  ...['knowledge_base', 'knowledge_base/sections'].map((path) => ({
    path,
    loadComponent: () =>
      import('./pages/knowledge-base/home/knowledge-base.page').then((m) => m.KnowledgeBasePage),
  })),
  {
    path: 'knowledge_base/sections/:id',
    loadComponent: () => import('./pages/knowledge-base/section/section.page').then((m) => m.SectionPage),
  },
  {
    path: 'knowledge_base/articles/:id',
    loadComponent: () => import('./pages/knowledge-base/article/article.page').then((m) => m.ArticlePage),
  },
  {
    path: 'knowledge_base/search/:query',
    loadComponent: () =>
      import('./pages/knowledge-base/search/knowledge-base-search.page').then(
        (m) => m.KnowledgeBaseSearchPage,
      ),
  },
  {
    path: 'knowledge_base/attachments',
    loadComponent: () =>
      import('./pages/knowledge-base/attachments/knowledge-base-attachments.page').then(
        (m) => m.KnowledgeBaseAttachmentsPage,
      ),
  },
];

const AGENTS_ROUTES: Routes = [
  ...ISSUES_ROUTES,
  ...OWNERS_ROUTES,
  ...CLIENTS_ROUTES,
  ...EQUIPMENTS_ROUTES,
  ...STOCK_ROUTES,
  ...KNOWLEDGE_BASE_ROUTES,
  {
    path: 'async-actions',
    loadComponent: () => import('./pages/async-actions/async-actions.page').then((m) => m.AsyncActionsPage),
  },
  {
    path: 'events-redesign',
    loadComponent: () => import('./pages/events/events.page').then((m) => m.PageEventsRedesign),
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
