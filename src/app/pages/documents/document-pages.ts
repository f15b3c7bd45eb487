import type { Routes } from '@angular/router';

/**
 * The pages that open over a document's card, each at its own path below the document's. They find the document's
 * number as `documentSequentialId` in their path and, below a ticket, the ticket's as `id`.
 */
export const DOCUMENT_PAGES: Routes = [
  {
    path: 'material-assets',
    loadComponent: () => import('./document-items/document-items.page').then((m) => m.DocumentItemsPage),
  },
  {
    path: 'equipments',
    loadComponent: () =>
      import('./document-equipments/document-equipments.page').then((m) => m.DocumentEquipmentsPage),
  },
];

/** The card offers only the ways that lead somewhere. */
export function hasDocumentPage(path: string): boolean {
  return DOCUMENT_PAGES.some((page) => page.path === path);
}

/** A ticket's documents lie below the ticket, and are read and changed there. */
export function documentAddress(document: number, issue?: number): (string | number)[] {
  return issue ? ['/issues', issue, 'documents', document] : ['/material_assets/documents', document];
}
