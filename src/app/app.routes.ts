import type { Routes } from '@angular/router';
import { BUILD_SETTINGS } from '@app/services/configuration/build-settings';

const LIBRARY_ROUTES: Routes = [
  {
    path: 'component-library',
    loadChildren: () =>
      import('@app/pages/component-library/component-library.module').then((m) => m.ComponentLibraryModule),
  },
];

export const APP_ROUTES: Routes = [...(BUILD_SETTINGS.hasComponentLibrary ? LIBRARY_ROUTES : [])];
