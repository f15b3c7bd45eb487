import { afterNextRender, ChangeDetectionStrategy, Component, inject, viewChild } from '@angular/core';
import { BackButtonInitializer } from '@app/services/start/back-button-initializer';
import { OverlayRootLockService } from '@app/services/start/overlay-root-lock.service';
import { TestIdsMirrorService } from '@app/services/start/test-ids-mirror.service';
import { IonApp } from '@ionic/angular/ion-app';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';

@Component({
  selector: 'app-root',
  imports: [IonApp, IonRouterOutlet],
  template: `
    <ion-app>
      <ion-router-outlet id="main" />
    </ion-app>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AppComponent {
  private readonly routerOutlet = viewChild.required(IonRouterOutlet);

  constructor() {
    const overlayRootLockService = inject(OverlayRootLockService);
    const testIdsMirrorService = inject(TestIdsMirrorService);
    const backButtonInitializer = inject(BackButtonInitializer);

    afterNextRender(() => {
      overlayRootLockService.start();
      testIdsMirrorService.start();
      backButtonInitializer.initialize(this.routerOutlet());
    });
  }
}
