import { inject, Injectable } from '@angular/core';
import { NetworkService } from '@app/core/network/network.service';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { OpenScreen } from '@app/core/ui/open-screen';
import type { ChangeableRecords, RecordKind } from './record-changes';
import type { ShownRecord } from './shown-record';

/**
 * For editors that send a whole record back: a list's row and the phone's copy may lack fields, or changes by others.
 */
@Injectable({ providedIn: 'root' })
export class RecordsToEdit {
  private readonly loaderProvider = inject(LoaderProvider);
  private readonly networkService = inject(NetworkService);
  private readonly openScreen = inject(OpenScreen);

  /**
   * Returns the record as the server has it now, since others may have changed it while it was open. Returns nothing when
   * the server can't be asked, of which the agent has been told, or when the agent has left.
   */
  latest<K extends RecordKind, T extends ChangeableRecords[K]>(shown: ShownRecord<K, T>): Promise<T | null> {
    return this.ask(shown, () => shown.loadLatest());
  }

  /** The same for a form that only reads the record: what the server has sent before is good enough. */
  whole<K extends RecordKind, T extends ChangeableRecords[K]>(shown: ShownRecord<K, T>): Promise<T | null> {
    return this.ask(shown, async () => shown.isLatest() || shown.loadLatest());
  }

  private async ask<K extends RecordKind, T extends ChangeableRecords[K]>(
    shown: ShownRecord<K, T>,
    load: () => Promise<boolean>,
  ): Promise<T | null> {
    if (!this.networkService.hasConnection(true)) return null;
    const left = this.openScreen.signal;
    const isThere = await this.loaderProvider.during(load);
    return isThere && !left.aborted ? shown.record() : null;
  }
}
