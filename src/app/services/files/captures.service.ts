import { inject, Injectable } from '@angular/core';
import { readStoredRecord } from '@app/core/settings/stored-json';
import { DeviceFiles } from '@device/files/device-files';

const STORAGE_KEY = 'unsentCaptures';

/**
 * The photos and videos taken for forms. Discard them here when they are no longer needed; those that are left when the
 * app ends are deleted at its next start.
 */
@Injectable({ providedIn: 'root' })
export class CapturesService {
  private readonly deviceFiles = inject(DeviceFiles);

  private uris: readonly string[] = readStoredRecord<string[]>(STORAGE_KEY) ?? [];

  /** The files that open forms and unsent comments still need. */
  get unsentUris(): readonly string[] {
    return this.uris;
  }

  add(uri: string): void {
    this.remember([...this.uris, uri]);
  }

  /** Deletes the file only if it is a capture, not one of the agent's own or of a queued action. */
  async discard(uri: string | undefined): Promise<void> {
    if (!uri || !this.uris.includes(uri)) return;
    try {
      if (await this.deviceFiles.exists(uri)) await this.deviceFiles.delete(uri);
      this.remember(this.uris.filter((other) => other !== uri));
    } catch (error) {
      console.warn('A capture stays on the device for now', error);
    }
  }

  /** Call it only while no form is open. */
  async discardAll(): Promise<void> {
    for (const uri of this.uris) await this.discard(uri);
  }

  private remember(uris: readonly string[]): void {
    this.uris = uris;
    localStorage.setItem(STORAGE_KEY, JSON.stringify(uris));
  }
}
