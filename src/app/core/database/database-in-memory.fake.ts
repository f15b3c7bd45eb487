import type { Provider } from '@angular/core';
import { ErrorTrackerService } from '@app/core/error-tracker/error-tracker.service';
import { DeviceSqlite } from '@device/sqlite/device-sqlite';
import { DeviceSqliteFake } from '@device/sqlite/device-sqlite.fake';

/** `SqlService` on the real engine, with its files in memory. Open a database before you use it. */
export const databaseInMemory = (
  device = new DeviceSqliteFake(),
  sendError: (error: unknown) => void = () => undefined,
): Provider[] => [
  { provide: DeviceSqlite, useValue: device },
  { provide: ErrorTrackerService, useValue: { sendError } },
];
