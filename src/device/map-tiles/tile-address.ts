import { App } from '@capacitor/app';
import { Capacitor, CapacitorHttp } from '@capacitor/core';

const PATIENCE_MS = 60_000;

/**
 * Returns the address by which an image element can show a tile of the public map. Its server wants to know who asks,
 * and an iPhone's web view can't say: it sends no `Referer` from the app's pages. So there the tile is fetched under the
 * app's name. iOS keeps it for as long as the server says.
 */
export async function tileAddress(url: string): Promise<string> {
  if (Capacitor.getPlatform() !== 'ios') return url;
  const { name, version } = await App.getInfo();
  const headers = { 'User-Agent': `${encodeURIComponent(name)}/${version}` };
  const tile = await CapacitorHttp.get({ url, headers, responseType: 'blob', connectTimeout: PATIENCE_MS });
  return `data:image/png;base64,${tile.data}`;
}
