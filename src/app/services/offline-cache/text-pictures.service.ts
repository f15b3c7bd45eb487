import { inject, Injectable } from '@angular/core';
import { NetworkService } from '@app/core/network/network.service';
import type { AttachmentRecord } from '@app/models/attachment';
import { HttpClientService } from '@kit/http/http-client.service';
import { CacheImagePreviewService } from './cache-image-preview.service';

const ATTACHMENT_PATH = /^\/issues\/(\d+)\/attachments\/(\d+).*/s;
const ON_THIS_PHONE = /^(?:blob|data|capacitor):/i;

/** Loads the pictures in a text from the server. */
@Injectable({ providedIn: 'root' })
export class TextPicturesService {
  private readonly cacheImagePreviewService = inject(CacheImagePreviewService);
  private readonly httpClientService = inject(HttpClientService);
  private readonly networkService = inject(NetworkService);

  isAttachment(address: string): boolean {
    return ATTACHMENT_PATH.test(address);
  }

  /**
   * Returns an address for the web view, or nothing when the picture can't be loaded. The original address won't do: a
   * picture without an end would freeze the app.
   */
  async find(address: string): Promise<string | undefined> {
    if (ON_THIS_PHONE.test(address)) return address;
    const found = this.isAttachment(address)
      ? this.findKeptAttachment(address)
      : this.cacheImagePreviewService.resolve(address, 'text');
    return (await found.catch(() => null)) ?? undefined;
  }

  /** Downloads the picture for offline use. Returns whether it was on the phone already. */
  keep(address: string): Promise<boolean> {
    return this.isAttachment(address)
      ? this.cacheImagePreviewService.cache(address, 'record', () => this.findAttachment(address))
      : this.cacheImagePreviewService.cache(address, 'text');
  }

  /**
   * Texts name a ticket's pictures by paths of the account's website, which the phone can't load. A picture that was
   * deleted or is forbidden is only missing, without an alert.
   */
  async findAttachment(path: string): Promise<string | undefined> {
    if (!this.networkService.hasConnection()) return undefined;
    const address = path.replace(ATTACHMENT_PATH, 'issues/$1/attachments/$2/');
    const options = { errorHandleCodes: [401] };
    const { data } = await this.httpClientService.get<AttachmentRecord>(address, {}, options);
    return data?.url ?? undefined;
  }

  private async findKeptAttachment(path: string): Promise<string | undefined> {
    return (await this.cacheImagePreviewService.find(path)) ?? this.findAttachment(path);
  }
}
