import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { CodeScannerToken } from '@kit/tokens';
import { ComponentLibraryPage } from './component-library.page';
import { LibrarySectionPage } from './library-section.page';

@NgModule({
  // The library needs no camera.
  providers: [
    { provide: CodeScannerToken, useValue: { nfcAvailable: true, scan: () => Promise.resolve('KX-2041') } },
  ],
  imports: [
    RouterModule.forChild([
      { path: '', component: ComponentLibraryPage },
      { path: ':section', component: LibrarySectionPage },
    ]),
  ],
})
export class ComponentLibraryModule {}
