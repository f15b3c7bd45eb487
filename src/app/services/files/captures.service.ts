import { inject, Injectable } from '@angular/core';
import { readStoredRecord } from '@app/core/settings/stored-json';
import { DeviceFiles } from '@device/files/device-files';

const STORAGE_KEY = 'unsentCaptures';

/**
 * Owns the pictures and films that were taken for a form. Whoever drops one, or has copied it, discards it here;
 * what a form or the whole app leaves behind when it closes goes at the next start.
 */
@Injectable({ providedIn: 'root' })
export class CapturesService {
  private readonly deviceFiles = inject(DeviceFiles);

  private uris: readonly string[] = readStoredRecord<string[]>(STORAGE_KEY) ?? [];

  /** What forms and half-written comments still need. */
  get unsentUris(): readonly string[] {
    return this.uris;
  }

  add(uri: string): void {
    this.remember([...this.uris, uri]);
  }

  /** Leaves files alone that are no captures: the agent's own, and the copies of queued actions. */
  async discard(uri: string | undefined): Promise<void> {
    if (!uri || !this.uris.includes(uri)) return;
    try {
      if (await this.deviceFiles.exists(uri)) await this.deviceFiles.delete(uri);
      this.remember(this.uris.filter((other) => other !== uri));
    } catch (error) {
      console.warn('A capture stays on the device for now', error);
    }
  }

  /** Only while no form is open. */
  async discardAll(): Promise<void> {
    for (const uri of this.uris) await this.discard(uri);
  }

  private remember(uris: readonly string[]): void {
    this.uris = uris;
    localStorage.setItem(STORAGE_KEY, JSON.stringify(uris));
  }
}
