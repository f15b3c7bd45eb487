import type { Routes } from '@angular/router';
import { CodeScannerToken } from '@kit/tokens';
import { ComponentLibraryPage } from './component-library.page';
import { LibrarySectionPage } from './library-section.page';

export const COMPONENT_LIBRARY_ROUTES: Routes = [
  {
    path: '',
    // The library needs no camera.
    providers: [
      { provide: CodeScannerToken, useValue: { nfcAvailable: true, scan: () => Promise.resolve('KX-2041') } },
    ],
    children: [
      { path: '', component: ComponentLibraryPage },
      { path: ':section', component: LibrarySectionPage },
    ],
  },
];
