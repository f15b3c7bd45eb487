import { TestBed } from '@angular/core/testing';
import { OverlayControllerFake } from '@app/core/ui/overlay-controller.fake';
import { CodeScannerService } from '@app/services/scanner/code-scanner.service';
import { NfcReader } from '@app/services/scanner/nfc-reader';
import { SCANNER_SHEET } from '@app/services/scanner/scanner-sheet';
import { DeviceCodeScanner } from '@device/code-scanner/device-code-scanner';
import { DeviceNfc, type NfcTag } from '@device/nfc/device-nfc';
import { DeviceNfcFake } from '@device/nfc/device-nfc.fake';
import { ModalController } from '@ionic/angular/modal-controller';
import { LibAlertController, type LibAlertOptions } from '@kit/alerts/lib-alert.controller';
import { PlatformDefinitionService } from '@kit/services/platform-definition.service';
import { provideTranslateService } from '@ngx-translate/core';
import { ScannerSheetComponent } from './scanner-sheet.component';

const READABLE: NfcTag = { ndefMessage: [{ tnf: 1, type: [84], payload: [0, 75, 88] }] };
const FOREIGN: NfcTag = { techTypes: ['android.nfc.tech.MifareClassic'] };

class Modals extends OverlayControllerFake {
  dismiss(data?: unknown): Promise<boolean> {
    return this.open.at(-1)!.dismiss(data);
  }
}

describe('scanning a code', () => {
  let nfc: DeviceNfcFake;
  let modals: Modals;
  let alerts: LibAlertOptions[];
  let isIos: boolean;
  let scanner: CodeScannerService;

  beforeEach(async () => {
    [nfc, modals, alerts, isIos] = [new DeviceNfcFake(), new Modals(), [], false];
    const alertController = {
      create: (alert: LibAlertOptions) => ({ present: () => alerts.push(alert) }),
    };
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService(),
        { provide: DeviceNfc, useValue: nfc },
        { provide: DeviceCodeScanner, useValue: { scan: () => Promise.resolve('by camera') } },
        { provide: PlatformDefinitionService, useValue: { isIos: () => isIos } },
        { provide: ModalController, useValue: modals },
        { provide: LibAlertController, useValue: alertController },
        { provide: SCANNER_SHEET, useValue: () => Promise.resolve(ScannerSheetComponent) },
      ],
    });
    scanner = TestBed.inject(CodeScannerService);
    await TestBed.inject(NfcReader).initialize();
  });

  afterEach(() => vi.useRealTimers());

  /** Scans and taps an entry of the sheet. */
  async function choose(source: 'camera' | 'nfc') {
    const answer = scanner.scan();
    const modal = await vi.waitUntil(() => modals.open[0]);
    const sheet = TestBed.createComponent(ScannerSheetComponent);
    void modal.onDidDismiss().then(() => sheet.destroy());
    await sheet.whenStable();
    const element = sheet.nativeElement as HTMLElement;
    element.querySelector<HTMLElement>(`[data-testid=scan-with-${source}]`)!.click();
    return { answer, sheet, element };
  }

  it('opens the camera at once on a phone without NFC, and after the sheet on another', async () => {
    expect(await (await choose('camera')).answer).toBe('by camera');

    nfc.supported = false;
    await TestBed.inject(NfcReader).initialize();
    expect(await scanner.scan()).toBe('by camera');
    expect(modals.created).toHaveLength(1);
  });

  it('waits on Android until a tag can be read, and lets the reader run on for a moment', async () => {
    const { answer, sheet, element } = await choose('nfc');
    await vi.waitUntil(() => nfc.isScanning);
    nfc.tags$.next(FOREIGN);
    await sheet.whenStable();
    expect(element.textContent).toContain('pages.scanner.nfc.reject-reason.unsupported');

    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
    nfc.tags$.next(READABLE);
    expect(await answer).toBe('KX');
    expect(nfc.isScanning).toBe(true);
    await vi.advanceTimersByTimeAsync(3000);
    expect(nfc.isScanning).toBe(false);
  });

  it('keeps the reader running when the next scan follows soon', async () => {
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
    const reader = TestBed.inject(NfcReader);
    reader.readResults$().subscribe().unsubscribe();
    await vi.advanceTimersByTimeAsync(2000);
    const next = reader.readResults$().subscribe();
    await vi.advanceTimersByTimeAsync(5000);
    expect(nfc.isScanning).toBe(true);
    next.unsubscribe();
  });

  it("reads one tag in the system's sheet on iOS, and says when it can't", async () => {
    isIos = true;
    for (const [tag, text] of [
      [FOREIGN, undefined],
      [READABLE, 'KX'],
    ] as const) {
      const { answer } = await choose('nfc');
      await vi.waitUntil(() => nfc.isScanning);
      nfc.tags$.next(tag);
      expect(await answer).toBe(text);
      expect(nfc.isScanning).toBe(false);
    }
    expect(alerts.map(({ body }) => body)).toEqual(['pages.scanner.nfc.reject-reason.unsupported']);
  });

  it('answers nothing when NFC is off, fails or the sheet is closed', async () => {
    nfc.enabled = false;
    expect(await (await choose('nfc')).answer).toBeUndefined();
    expect(alerts.map(({ header }) => header)).toEqual(['pages.scanner.nfc.disabled-title']);

    nfc.enabled = true;
    nfc.startError = new Error('The reader is busy');
    expect(await (await choose('nfc')).answer).toBeUndefined();

    const answer = scanner.scan();
    await (await vi.waitUntil(() => modals.open[0])).dismiss();
    expect(await answer).toBeUndefined();
  });
});
