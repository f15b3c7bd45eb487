import { type EnvironmentProviders, makeEnvironmentProviders, provideAppInitializer } from '@angular/core';
import { AngularDelegate, ConfigToken, provideComponentInputBinding } from '@ionic/angular/common';
import { ModalController } from '@ionic/angular/modal-controller';
import type { IonicConfig } from '@ionic/core';
import { initialize, mdTransitionAnimation } from '@ionic/core/components';

const CONFIG: IonicConfig & { useSetInputAPI: boolean } = {
  useSetInputAPI: true,
  innerHTMLTemplatesEnabled: true,
  mode: 'md',
  // It would be fetched at the first tap.
  navAnimation: mdTransitionAnimation,
};

/** All that `provideIonicAngular` provides but popovers, which the sign-in page would load and never show. */
export const IONIC: EnvironmentProviders = makeEnvironmentProviders([
  { provide: ConfigToken, useValue: CONFIG },
  provideAppInitializer(() => {
    document.documentElement.classList.add('ion-ce');
    initialize(CONFIG);
  }),
  provideComponentInputBinding(),
  AngularDelegate,
  ModalController,
]);
