import { type EnvironmentProviders, makeEnvironmentProviders, provideAppInitializer } from '@angular/core';
import { rememberPageChange, stopFormerTaps } from '@app/core/ui/double-taps';
import { HistoryNavController } from '@app/core/ui/history-nav-controller';
import { AngularDelegate, ConfigToken, provideComponentInputBinding } from '@ionic/angular/common';
import { ModalController } from '@ionic/angular/modal-controller';
import { NavController } from '@ionic/angular/nav-controller';
import type { IonicConfig } from '@ionic/core';
import { createAnimation, initialize, mdTransitionAnimation } from '@ionic/core/components';

/** Shorter than the framework's 280 ms, so that the agent sees the page sooner. */
const BRING_IN_MS = 120;

/**
 * Moves the whole page with the finger when an agent swipes back on an iPhone; the framework leaves the header behind.
 * Duration and curve must be those by which the framework computes the page's place when the finger lets go.
 */
const followFinger: typeof mdTransitionAnimation = (_outlet, { enteringEl, leavingEl }) => {
  const below = createAnimation()
    .addElement(enteringEl)
    .beforeRemoveClass('ion-page-invisible')
    .fromTo('transform', 'translateX(-30%)', 'translateX(0)');
  const drawn = createAnimation()
    .addElement(leavingEl!)
    .beforeStyles({ 'box-shadow': 'var(--shadow)' })
    .fromTo('transform', 'translateX(0)', 'translateX(100%)');
  for (const page of [below, drawn]) page.afterClearStyles(['transform', 'box-shadow']);
  return createAnimation().duration(540).easing('cubic-bezier(0.32,0.72,0,1)').addAnimation([below, drawn]);
};

/**
 * The framework's own transition, imported here since the framework would load it at the first tap. The new page takes
 * taps at once, but none that was meant for the page before.
 */
const changePages: typeof mdTransitionAnimation = (outlet, options) => {
  rememberPageChange(outlet);
  if (options.progressAnimation) return followFinger(outlet, options);
  if (options.direction === 'back') return mdTransitionAnimation(outlet, options);
  options.enteringEl.style.removeProperty('pointer-events');
  return mdTransitionAnimation(outlet, { ...options, duration: options.duration ?? BRING_IN_MS });
};

const CONFIG: IonicConfig & { useSetInputAPI: boolean } = {
  useSetInputAPI: true,
  innerHTMLTemplatesEnabled: true,
  mode: 'md',
  navAnimation: changePages,
};

/** The same as `provideIonicAngular` without popovers, which the sign-in page would load for nothing. */
export const IONIC: EnvironmentProviders = makeEnvironmentProviders([
  { provide: ConfigToken, useValue: CONFIG },
  provideAppInitializer(() => {
    document.documentElement.classList.add('ion-ce');
    initialize(CONFIG);
    stopFormerTaps();
  }),
  provideComponentInputBinding(),
  AngularDelegate,
  ModalController,
  { provide: NavController, useClass: HistoryNavController },
]);
