import { inject, Injectable } from '@angular/core';
import { AppConfig } from '@app/core/configuration/app-config';
import { Environment } from '@app/core/configuration/environment';
import { StoreNames } from '@app/core/database/store-names';
import { NetworkService } from '@app/core/network/network.service';
import { CurrentUserProvider } from '@app/core/session/current-user.provider';
import { SignedInSession } from '@app/core/session/signed-in-session';
import { joinFileUri } from '@app/core/shared/files';
import { FilesManagerService } from '@app/services/files/files-manager.service';
import { DeviceFiles } from '@device/files/device-files';
import { untilAborted } from '@kit/http/until-aborted';
import { LibAbsoluteUrlPipe } from '@kit/pipes/lib-absolute-url.pipe';
import { buildHashCode, sha256 } from './image-key';

/**
 * "record" when the server itself names the image, "text" when the address comes from a text that anybody may have
 * written.
 */
export type ImageSource = 'record' | 'text';

/** Keeps the small images that screens show, so that they are there without a network too. */
@Injectable({ providedIn: 'root' })
export class CacheImagePreviewService {
  private readonly filesManager = inject(FilesManagerService);
  private readonly deviceFiles = inject(DeviceFiles);
  private readonly networkService = inject(NetworkService);
  private readonly currentUserProvider = inject(CurrentUserProvider);
  private readonly storeNames = inject(StoreNames);
  private readonly environment = inject(Environment);
  private readonly appConfig = inject(AppConfig);
  private readonly session = inject(SignedInSession);
  private readonly absoluteUrl = inject(LibAbsoluteUrlPipe);

  private readonly FILE_DOWNLOAD_TIMEOUT = 20_000;
  /** A slow download must not hold up those that come after it. */
  private readonly WHOLE_DOWNLOAD_TIMEOUT = 60_000;
  private readonly MAX_SIZE = 10 * 1024 * 1024;
  private readonly pendingDownloads = new Map<string, Promise<string | null>>();
  /** A browser makes a new address for a file at each request and keeps it until the page closes. */
  private readonly webUrls = new Map<string, Promise<string>>();

  /** Returns the image's address on the phone, downloading it if needed; null when it can't be loaded now. */
  async resolve(url: string, source: ImageSource = 'record'): Promise<string | null> {
    const key = await this.getCacheKey(url);
    if (await this.isCached(key)) return this.webUrl(key);
    return this.networkService.hasConnection() ? this.fetchOnce(url, key, source) : null;
  }

  /** Like `resolve`, but without downloading. */
  async find(url: string): Promise<string | null> {
    const key = await this.getCacheKey(url);
    return (await this.isCached(key)) ? this.webUrl(key) : null;
  }

  /** Returns whether the image was on the phone already. Some images can be loaded only from another address. */
  async cache(
    url: string,
    source: ImageSource = 'record',
    findAddress: () => Promise<string | undefined> = () => Promise.resolve(url),
  ): Promise<boolean> {
    const key = await this.getCacheKey(url);
    if (await this.isCached(key)) return true;
    const address = await findAddress();
    if (address) await this.fetchOnce(address, key, source);
    return false;
  }

  /** Leaves out the query: signatures and times in it don't make another image. */
  private async getCacheKey(url: string): Promise<string> {
    const [address] = this.absoluteUrl.transform(url).split('?');
    const { user } = this.currentUserProvider;
    const owner = user && this.storeNames.of(user.id);
    const bytes = new TextEncoder().encode(`${owner}_${address}`);
    // Browsers offer the digest on secure pages only, and a phone opens a development server without encryption.
    const key = this.environment.isDevelopment() ? buildHashCode(bytes) : await sha256(bytes);
    // The web view recognizes a photo by its content, but an SVG only by its name.
    return /\.svg$/i.test(address) ? `${key}.svg` : key;
  }

  private isCached(key: string): Promise<boolean> {
    return this.filesManager.checkFileExists(this.filesManager.filesDirectoryUri, key);
  }

  private fetchOnce(url: string, key: string, source: ImageSource): Promise<string | null> {
    const pending = this.pendingDownloads.get(key);
    if (pending) return pending;
    const download = this.downloadToCache(url, key, source).finally(() => this.pendingDownloads.delete(key));
    this.pendingDownloads.set(key, download);
    return download;
  }

  private async downloadToCache(url: string, key: string, source: ImageSource): Promise<string | null> {
    const address = this.absoluteUrl.transform(url);
    const isForeign = source === 'text' && !address.startsWith(this.appConfig.domainUrl);
    const signal = AbortSignal.any([this.session.ended, AbortSignal.timeout(this.WHOLE_DOWNLOAD_TIMEOUT)]);
    const download = this.deviceFiles.download(address, this.uriOf(key), {
      signal,
      connectTimeout: this.FILE_DOWNLOAD_TIMEOUT,
      readTimeout: this.FILE_DOWNLOAD_TIMEOUT,
      maxSize: this.MAX_SIZE,
      asksSizeFirst: isForeign,
    });
    try {
      // A phone can't stop a download, so this only stops waiting for it.
      await untilAborted(download, signal);
      if (signal.aborted) return null;
      this.webUrls.delete(key);
      return await this.webUrl(key);
    } catch {
      return null;
    }
  }

  private webUrl(key: string): Promise<string> {
    const url = this.webUrls.get(key) ?? this.deviceFiles.webUrl(this.uriOf(key));
    this.webUrls.set(key, url);
    return url;
  }

  private uriOf(key: string): string {
    return joinFileUri(this.filesManager.filesDirectoryUri, key);
  }
}
