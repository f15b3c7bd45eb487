import { inject, Injectable } from '@angular/core';
import { NetworkService } from '@app/core/network/network.service';
import { TextPicturesService } from '@app/services/offline-cache/text-pictures.service';
import { editedRichText } from '@kit/fields/rich-text-filter';
import { delay } from '@kit/services/delay';

const PLACEHOLDER_PATH = '/assets/bubbles-loader.svg';
const ORIGINAL_PATH = 'data-original-src';
const PICTURES_WAIT_MS = 2000;

/**
 * Descriptions name their pictures by paths of the web interface, which the phone can't load. They are shown by the
 * files' own addresses, and go back to the server as they were. One instance serves one text at a time.
 */
@Injectable()
export class AttachmentLinkPreloadService {
  private readonly networkService = inject(NetworkService);
  private readonly pictures = inject(TextPicturesService);

  private workingDocument = parsed('');
  /** What an editor began with. */
  private given = '';

  /** Done when every picture has its address or won't get one. */
  allAnswered: Promise<unknown> = Promise.resolve();

  get content(): string {
    return this.workingDocument.body.innerHTML;
  }

  /**
   * The text as an editor takes it. Pictures that come later keep their loading mark: a new text in the editor would
   * undo what was typed.
   */
  async editable(html: string): Promise<string> {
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
    const { body } = parsed(editedRichText(this.given, html));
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
    // What can't be had fails by its own path, and is shown as missing.
    image.setAttribute('src', (await this.pictures.findAttachment(path)) ?? path);
  }
}

/** A parsed document runs and loads nothing. */
function parsed(html: string): Document {
  return new DOMParser().parseFromString(html, 'text/html');
}
