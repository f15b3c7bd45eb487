import { Injectable } from '@angular/core';
import { Share, type ShareOptions } from '@capacitor/share';

/** The system's share sheet. */
@Injectable({ providedIn: 'root', useFactory: () => new DeviceSharePlugin() })
export abstract class DeviceShare {
  /** Returns false when the agent closed the sheet or the device can't share. */
  abstract shareText(text: string): Promise<boolean>;
  abstract shareFile(uri: string): Promise<boolean>;
}

class DeviceSharePlugin implements DeviceShare {
  shareText(text: string): Promise<boolean> {
    return share({ text });
  }

  shareFile(uri: string): Promise<boolean> {
    return share({ files: [uri] });
  }
}

async function share(options: ShareOptions): Promise<boolean> {
  try {
    // Up to Android 9 the sheet would have an English title.
    await Share.share({ dialogTitle: '', ...options });
    return true;
  } catch (error) {
    console.warn('Nothing was shared', error);
    return false;
  }
}
