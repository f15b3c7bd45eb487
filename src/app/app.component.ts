import { AsyncPipe } from '@angular/common';
import { afterNextRender, ChangeDetectionStrategy, Component, inject, viewChild } from '@angular/core';
import { IonApp } from '@ionic/angular/ion-app';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { KeyboardResizing } from '@kit/services/keyboard-resizing';
import { PlatformDefinitionService } from '@kit/services/platform-definition.service';
import { SidebarMenuComponent } from './sidebar-menu/sidebar-menu.component';
import { WebViewGuard } from './directives/web-view-guard.service';
import { AuthorizationService } from './services/sign-in/authorization.service';
import { BackButtonInitializer } from './services/start/back-button-initializer';
import { DialogNamesService } from './services/start/dialog-names.service';
import { takeInEarlyWindows } from './services/start/early-windows';
import { followIphoneTextSize } from './services/start/iphone-text-size';
import { MeasuredPicturesService } from './services/start/measured-pictures.service';
import { OverlayRootLockService } from './services/start/overlay-root-lock.service';
import { TestIdsMirrorService } from './services/start/test-ids-mirror.service';
import { ToastsPlaceService } from './services/start/toasts-place.service';

@Component({
  selector: 'app-root',
  imports: [AsyncPipe, IonApp, IonRouterOutlet, SidebarMenuComponent],
  template: `
    <ion-app>
      @if (authorized$ | async) {
        @defer (on immediate) {
          <app-sidebar-menu />
        }
      }
      <ion-router-outlet id="main" [swipeGesture]="isIos" />
    </ion-app>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AppComponent {
  /** Only iPhones have no back button of their own. */
  protected readonly isIos = inject(PlatformDefinitionService).isIos();
  protected readonly authorized$ = inject(AuthorizationService).authorized$;
  private readonly routerOutlet = viewChild.required(IonRouterOutlet);

  constructor() {
    // Sets the keyboard's mode for every page, also those that ask for none.
    inject(KeyboardResizing);
    const dialogNamesService = inject(DialogNamesService);
    const measuredPicturesService = inject(MeasuredPicturesService);
    const overlayRootLockService = inject(OverlayRootLockService);
    const testIdsMirrorService = inject(TestIdsMirrorService);
    const toastsPlaceService = inject(ToastsPlaceService);
    const backButtonInitializer = inject(BackButtonInitializer);
    const webViewGuard = inject(WebViewGuard);

    afterNextRender(() => {
      followIphoneTextSize();
      takeInEarlyWindows();
      webViewGuard.start();
      dialogNamesService.start();
      toastsPlaceService.start();
      measuredPicturesService.start();
      overlayRootLockService.start();
      testIdsMirrorService.start();
      backButtonInitializer.initialize(this.routerOutlet());
    });
  }
}
