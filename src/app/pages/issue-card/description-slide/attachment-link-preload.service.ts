import { inject, Injectable } from '@angular/core';
import { NetworkService } from '@app/core/network/network.service';
import { TextPicturesService } from '@app/services/offline-cache/text-pictures.service';
import { editedRichText } from '@kit/fields/rich-text-filter';
import { delay } from '@kit/services/delay';

const PLACEHOLDER_PATH = '/assets/bubbles-loader.svg';
const ORIGINAL_PATH = 'data-original-src';
const PICTURES_WAIT_MS = 2000;

/**
 * Descriptions name their pictures by paths of the account's website, which the phone can't load. This shows them by
 * the addresses of the files, and restores the paths before the text is sent. One instance serves one text.
 */
@Injectable()
export class AttachmentLinkPreloadService {
  private readonly networkService = inject(NetworkService);
  private readonly pictures = inject(TextPicturesService);

  private workingDocument = parsed('');
  /** The server's text, and what the editor began with. */
  private original = '';
  private given = '';

  /** Resolves when the address of each picture is known or can't be found. */
  allAnswered: Promise<unknown> = Promise.resolve();

  get content(): string {
    return this.workingDocument.body.innerHTML;
  }

  /**
   * The text for an editor. Pictures whose address comes later keep their loading icon, since setting the text again
   * would undo what was typed.
   */
  async editable(html: string): Promise<string> {
    this.original = html;
    this.replaceImagesSrc(html);
    await Promise.race([this.allAnswered, delay(PICTURES_WAIT_MS)]);
    return (this.given = this.content);
  }

  replaceImagesSrc(html: string): void {
    this.workingDocument = parsed(html);
    if (!this.networkService.hasConnection()) return;
    const images = Array.from(this.workingDocument.images);
    this.allAnswered = Promise.all(images.map((image) => this.replaceAttachmentLink(image)));
  }

  getOriginalContent(html: string): string {
    const edited = editedRichText(this.given, html);
    // With other tags it would pass for a change by the agent.
    if (edited === this.given) return this.original;
    const { body } = parsed(edited);
    for (const image of body.querySelectorAll(`img[${ORIGINAL_PATH}]`)) {
      const path = image.getAttribute(ORIGINAL_PATH)!;
      if (!this.pictures.isAttachment(path)) continue;
      image.setAttribute('src', path);
      image.removeAttribute(ORIGINAL_PATH);
    }
    return body.innerHTML;
  }

  private async replaceAttachmentLink(image: HTMLImageElement): Promise<void> {
    const path = image.getAttribute('src') ?? '';
    if (!this.pictures.isAttachment(path)) return;

    image.setAttribute(ORIGINAL_PATH, path);
    image.setAttribute('src', PLACEHOLDER_PATH);
    // A picture without an address keeps its own path, fails to load and is shown as missing.
    image.setAttribute('src', (await this.pictures.findAttachment(path)) ?? path);
  }
}

/** In a parsed document nothing runs or loads. */
function parsed(html: string): Document {
  return new DOMParser().parseFromString(html, 'text/html');
}
