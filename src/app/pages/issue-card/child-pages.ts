import type { Routes } from '@angular/router';

/** The pages that open over a card, each at its own path below the ticket's. */
export const CHILD_PAGES: Routes = [
  {
    path: 'check-lists',
    loadChildren: () => import('./check-lists/check-list.module').then((m) => m.CheckListPageModule),
  },
  {
    path: 'history-events',
    loadChildren: () => import('./history-events/history-events.module').then((m) => m.HistoryEventsModule),
  },
  {
    path: 'nested-issues',
    loadChildren: () => import('./nested-issues/nested-issues.module').then((m) => m.NestedIssuesModule),
  },
  {
    path: 'attachments',
    loadChildren: () =>
      import('@app/pages/issue-item/attachments/issue-attachments.module').then(
        (m) => m.IssueAttachmentsModule,
      ),
  },
  {
    path: 'documents',
    loadChildren: () =>
      import('@app/pages/documents/issue-documents.module').then((m) => m.IssueMaterialAssetsDocumentsModule),
  },
  {
    path: 'services',
    loadChildren: () => import('./services/services.module').then((m) => m.ServicesModule),
  },
  {
    path: 'printed-forms',
    loadChildren: () =>
      import('@app/pages/issue-item/printed-forms/printed-forms.module').then((m) => m.PrintedFormsModule),
  },
  {
    path: 'partnerships-client-info',
    loadChildren: () =>
      import('@app/pages/issue-item/partnerships-client-info/partnerships-client-info.module').then(
        (m) => m.PartnershipsClientInfoModule,
      ),
  },
];

/** The card offers only the ways that lead somewhere. */
export function hasChildPage(path: string): boolean {
  return CHILD_PAGES.some((page) => page.path === path);
}
