import { type EnvironmentProviders, makeEnvironmentProviders, provideAppInitializer } from '@angular/core';
import { AngularDelegate, ConfigToken, provideComponentInputBinding } from '@ionic/angular/common';
import { ModalController } from '@ionic/angular/modal-controller';
import type { IonicConfig } from '@ionic/core';
import { initialize, mdTransitionAnimation } from '@ionic/core/components';

/**
 * The framework's own way of bringing a page in, which it would fetch at the first tap. The page that comes takes taps
 * as soon as it can be seen, not only when it has come to rest.
 */
const bringIn = (
  outlet: HTMLElement,
  options: Parameters<typeof mdTransitionAnimation>[1],
): ReturnType<typeof mdTransitionAnimation> => {
  const animation = mdTransitionAnimation(outlet, options);
  if (options.direction === 'back') return animation;
  return animation.beforeAddWrite(() => options.enteringEl.style.removeProperty('pointer-events'));
};

const CONFIG: IonicConfig & { useSetInputAPI: boolean } = {
  useSetInputAPI: true,
  innerHTMLTemplatesEnabled: true,
  mode: 'md',
  navAnimation: bringIn,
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
