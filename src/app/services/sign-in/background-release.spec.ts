import { TestBed } from '@angular/core/testing';
import { DbService } from '@app/core/database/db.service';
import { CurrentUserProvider } from '@app/core/session/current-user.provider';
import { AsyncActionsDbSource } from '@app/services/offline-actions/store/async-actions.db-source';
import { PermissionsService } from '@app/services/permissions/permissions.service';
import { DeviceApp } from '@device/app-life-cycle/device-app';
import { DeviceAppFake } from '@device/app-life-cycle/device-app.fake';
import { BackgroundRelease } from './background-release';

it('BackgroundRelease stops the periodic reloads while the app is out of sight, until the sign-out', async () => {
  const app = new DeviceAppFake();
  const log: string[] = [];
  const note = (entry: string) => () => void log.push(entry);
  TestBed.configureTestingModule({
    providers: [
      { provide: DeviceApp, useValue: app },
      { provide: DbService, useValue: { save: note('save') } },
      { provide: AsyncActionsDbSource, useValue: { makeUp: note('make up') } },
      {
        provide: CurrentUserProvider,
        useValue: { removeAutoReloadInterval: note('user stops'), startAutoReload: note('user starts') },
      },
      {
        provide: PermissionsService,
        useValue: { unsubscribe: note('permissions stop'), load: note('permissions load') },
      },
    ],
  });
  const service = TestBed.inject(BackgroundRelease);
  await Promise.all([service.initialize(), service.initialize()]);

  app.active$.next(false);
  expect(log.splice(0)).toEqual(['save', 'make up', 'user stops', 'permissions stop']);
  app.active$.next(true);
  expect(log.splice(0)).toEqual(['user starts', 'permissions load']);

  await service.logout();
  app.active$.next(false);
  expect(log).toEqual([]);
});
