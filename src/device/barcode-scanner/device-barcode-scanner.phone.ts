import type { DeviceBarcodeScanner } from './device-barcode-scanner';

export class DeviceBarcodeScannerPhone implements DeviceBarcodeScanner {
  /** The plugin brings a large reader for web pages along, so it loads with the first scan. */
  async scan(): Promise<string> {
    const {
      CapacitorBarcodeScanner,
      CapacitorBarcodeScannerCameraDirection: Direction,
      CapacitorBarcodeScannerScanOrientation: Orientation,
      CapacitorBarcodeScannerTypeHint: Hint,
    } = await import('@capacitor/barcode-scanner');
    const { ScanResult } = await CapacitorBarcodeScanner.scanBarcode({
      hint: Hint.ALL,
      cameraDirection: Direction.BACK,
      scanOrientation: Orientation.PORTRAIT,
      scanInstructions: '',
    });
    return ScanResult;
  }
}
