import type { Routes } from '@angular/router';

/** The pages that open over a card, each at its own path below the ticket's. */
export const CHILD_PAGES: Routes = [
  {
    path: 'check-lists',
    loadComponent: () => import('./check-lists/check-list.page').then((m) => m.CheckListPage),
  },
  {
    path: 'history-events',
    loadComponent: () => import('./history-events/history-events.page').then((m) => m.HistoryEventsPage),
  },
  {
    path: 'nested-issues',
    loadComponent: () => import('./nested-issues/nested-issues.page').then((m) => m.NestedIssuesPage),
  },
  {
    path: 'attachments',
    loadComponent: () => import('./attachments/issue-attachments.page').then((m) => m.IssueAttachmentsPage),
  },
  {
    path: 'documents',
    loadChildren: () =>
      import('@app/pages/documents/issue-documents.module').then((m) => m.IssueMaterialAssetsDocumentsModule),
  },
  {
    path: 'services',
    loadComponent: () => import('./services/services.page').then((m) => m.ServicesPage),
  },
  {
    path: 'printed-forms',
    loadComponent: () => import('./printed-forms/printed-forms.page').then((m) => m.PrintedFormsPage),
  },
  {
    path: 'partnerships-client-info',
    loadComponent: () =>
      import('./partnerships-client-info/partnerships-client-info.page').then(
        (m) => m.PartnershipsClientInfoPage,
      ),
  },
];

/** The card offers only the ways that lead somewhere. */
export function hasChildPage(path: string): boolean {
  return CHILD_PAGES.some((page) => page.path === path);
}
