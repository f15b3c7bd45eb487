import { inject, Injectable } from '@angular/core';
import { DeviceNfc, type NfcTag } from '@device/nfc/device-nfc';
import { PlatformDefinitionService } from '@kit/services/platform-definition.service';
import { TranslateService } from '@ngx-translate/core';
import { firstValueFrom, map, Observable } from 'rxjs';
import { type NfcReadResult, readTag } from './nfc-read-result';

@Injectable({ providedIn: 'root' })
export class NfcReader {
  private readonly nfc = inject(DeviceNfc);
  private readonly platform = inject(PlatformDefinitionService);
  private readonly translate = inject(TranslateService);

  /** Until the reader stops, the phone opens no other app for a tag that is still near it. */
  private readonly ANDROID_STOP_DELAY_MS = 3000;
  private stopTimer?: ReturnType<typeof setTimeout>;
  private available = false;

  /** Whether the phone has a reader, even if it is switched off. False before `initialize`. */
  get isAvailable(): boolean {
    return this.available;
  }

  /** Without an answer of the device the app starts without NFC. */
  async initialize(): Promise<void> {
    try {
      this.available = await this.nfc.isSupported();
    } catch (error) {
      console.warn('The device does not tell whether it reads NFC tags', error);
    }
  }

  isEnabled(): Promise<boolean> {
    return this.nfc.isEnabled();
  }

  openSettings(): void {
    this.nfc.openSettings().catch(warn);
  }

  /** Each subscription starts a scan. On iOS it ends when the agent closes the system's sheet. */
  tags$(): Observable<NfcTag> {
    return new Observable<NfcTag>((subscriber) => {
      clearTimeout(this.stopTimer);
      let isStarted = false;
      const listeners = [
        this.nfc.onTag((tag) => isStarted && subscriber.next(tag)),
        this.nfc.onScanEnd(() => isStarted && subscriber.complete()),
      ];
      const start = async () => {
        await Promise.all(listeners);
        if (subscriber.closed) return;
        await this.nfc.start(this.translate.instant('pages.scanner.nfc.prompt') as string);
        isStarted = true;
      };
      start().catch((error: unknown) => subscriber.error(error));

      return () => {
        for (const listener of listeners) listener.then(({ remove }) => remove()).catch(warn);
        this.stopReader();
      };
    });
  }

  readResults$(): Observable<NfcReadResult> {
    return this.tags$().pipe(map(readTag));
  }

  /** Returns nothing when the agent closed the system's sheet or its time ran out. */
  readViaSystemSheet(): Promise<NfcReadResult | undefined> {
    return firstValueFrom(this.readResults$(), { defaultValue: undefined });
  }

  stopReader(): void {
    clearTimeout(this.stopTimer);
    const stop = () => void this.nfc.stop().catch(warn);
    if (this.platform.isIos()) stop();
    else this.stopTimer = setTimeout(stop, this.ANDROID_STOP_DELAY_MS);
  }
}

function warn(error: unknown): void {
  console.warn('The NFC reader does not do as it was told', error);
}
