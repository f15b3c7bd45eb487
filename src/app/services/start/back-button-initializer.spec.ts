import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { NavService } from '@app/core/ui/nav.service';
import { DeviceApp } from '@device/app-life-cycle/device-app';
import { DeviceAppFake } from '@device/app-life-cycle/device-app.fake';
import type { IonRouterOutlet } from '@ionic/angular';
import { MenuController } from '@ionic/angular/menu-controller';
import { Platform } from '@ionic/angular/platform';
import { Subject } from 'rxjs';
import { BackButtonInitializer } from './back-button-initializer';

it('leaves the app from the list of tickets, but not while a ticket is still seen above it', async () => {
  const deviceApp = new DeviceAppFake();
  TestBed.configureTestingModule({
    providers: [
      { provide: DeviceApp, useValue: deviceApp },
      { provide: MenuController, useValue: { isOpen: () => Promise.resolve(false) } },
      { provide: NavService, useValue: {} },
      { provide: Platform, useValue: { backButton: { subscribeWithPriority: () => undefined } } },
      { provide: Router, useValue: { url: '/issues' } },
    ],
  });
  const outlet = { canGoBack: () => false, stackWillChange: new Subject(), stackDidChange: new Subject() };
  TestBed.inject(BackButtonInitializer).initialize(outlet as unknown as IonRouterOutlet);
  const press = async () => {
    deviceApp.backButton$.next();
    await new Promise((resolve) => setTimeout(resolve));
  };

  outlet.stackWillChange.next(undefined);
  await press();
  expect(deviceApp.hasExited).toBe(false);

  outlet.stackDidChange.next(undefined);
  await press();
  expect(deviceApp.hasExited).toBe(true);
});
