import { type ComponentRef, createComponent, Injectable } from '@angular/core';
import { DynamicComponentController } from './dynamic-component-controller';
import type { LibAlertButton, LibAlertContent } from './lib-alert-button';
import { LibAlertComponent } from './lib-alert.component';

export interface LibAlertOptions {
  header?: LibAlertContent;
  body?: LibAlertContent;
  footer?: LibAlertContent;
  buttons?: LibAlertButton[];
  cssClass?: string;
  canDismiss?: boolean;
}

/** Alerts from code: call `create(…)`, then `present()` on the result. */
@Injectable({ providedIn: 'root' })
export class LibAlertController extends DynamicComponentController<LibAlertOptions> {
  protected prepareComponent(options: LibAlertOptions): ComponentRef<LibAlertComponent> {
    const alert = createComponent(LibAlertComponent, { environmentInjector: this.appRef.injector });
    alert.setInput('headerContent', options.header);
    alert.setInput('bodyContent', options.body);
    alert.setInput('footerContent', options.footer);
    alert.setInput('buttons', options.buttons ?? []);
    alert.setInput('cssClass', options.cssClass ?? '');
    alert.setInput('canDismiss', options.canDismiss !== false);
    return alert;
  }
}
