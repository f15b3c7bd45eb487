import { Injectable } from '@angular/core';
import { NativeMarket } from '@capacitor-community/native-market';
import { Capacitor } from '@capacitor/core';
import { isPhoneShell } from '../phone-shell';

@Injectable({
  providedIn: 'root',
  useFactory: (): DeviceStoreListing => ({ open: isPhoneShell() ? openStore : openWebPage }),
})
export abstract class DeviceStoreListing {
  /** @param appId the id of the app in the platform's store. */
  abstract open(appId: string): Promise<void>;
}

function openStore(appId: string): Promise<void> {
  const isBareNumber = Capacitor.getPlatform() === 'ios' && /^\d+$/.test(appId);
  const listing = { appId: isBareNumber ? `id${appId}` : appId };
  // Some phones have no store app.
  return NativeMarket.openStoreListing(listing).catch(() => openWebPage(appId));
}

async function openWebPage(appId: string): Promise<void> {
  const isForIos = /^(id)?\d+$/.test(appId);
  const address = isForIos
    ? `https://apps.apple.com/app/id${appId.replace('id', '')}`
    : `https://play.google.com/store/apps/details?id=${encodeURIComponent(appId)}`;
  window.open(address, '_blank', 'noopener');
}
