import { InjectionToken } from '@angular/core';
// eslint-disable-next-line @typescript-eslint/no-restricted-imports -- this is where they are provided
import { PopoverController } from '@ionic/angular/popover-controller';

/** The framework's popovers. Provided here, so that they load only with the first screen that needs them. */
export const POPOVERS = new InjectionToken('Popovers', {
  providedIn: 'root',
  factory: () => new PopoverController(),
});
