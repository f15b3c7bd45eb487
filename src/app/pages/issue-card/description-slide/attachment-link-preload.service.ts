import { inject, Injectable } from '@angular/core';
import { NetworkService } from '@app/core/network/network.service';
import { IssuesService } from '@app/services/issues/issues.service';
import { BehaviorSubject, type Observable, of } from 'rxjs';

const ATTACHMENT_LINK_REGEXP = /^\/issues\/(\d+)\/attachments\/(\d+)/;
const PLACEHOLDER_PATH = '/assets/bubbles-loader.svg';
const ORIGINAL_PATH = 'data-original-src';

/**
 * Descriptions name their pictures by paths of the web interface, which the phone can't load. They are shown by the
 * files' own addresses, and go back to the server as they were. One instance serves one text at a time.
 */
@Injectable()
export class AttachmentLinkPreloadService {
  private readonly issuesService = inject(IssuesService);
  private readonly networkService = inject(NetworkService);

  private readonly renderedContent$ = new BehaviorSubject('');
  readonly content$ = this.renderedContent$.asObservable();

  private workingDocument?: Document;

  /** Done when every picture has its address or won't get one. */
  allAnswered: Promise<unknown> = Promise.resolve();

  get content(): string {
    return this.renderedContent$.value;
  }

  /** The text, and again whenever one more of its pictures has an address. */
  replaceImagesSrc(html: string | null | undefined): Observable<string> {
    if (html && this.networkService.hasConnection()) {
      this.replaceAttachmentsLinks(html);
      return this.content$;
    }
    this.workingDocument = undefined;
    this.renderedContent$.next(html ?? '');
    return of(html ?? '');
  }

  getOriginalContent(html: string): string {
    const { body } = parsed(html);
    for (const image of body.querySelectorAll(`img[${ORIGINAL_PATH}]`)) {
      const path = image.getAttribute(ORIGINAL_PATH)!;
      if (!ATTACHMENT_LINK_REGEXP.test(path)) continue;
      image.setAttribute('src', path);
      image.removeAttribute(ORIGINAL_PATH);
    }
    return body.innerHTML;
  }

  private replaceAttachmentsLinks(html: string): void {
    this.workingDocument = parsed(html);
    const images = Array.from(this.workingDocument.images);
    this.allAnswered = Promise.all(images.map((image) => this.replaceAttachmentLink(image)));
    this.updateRenderedContent();
  }

  private async replaceAttachmentLink(image: HTMLImageElement): Promise<void> {
    const path = image.getAttribute('src') ?? '';
    const [, issueSequentialId, attachmentId] = ATTACHMENT_LINK_REGEXP.exec(path) ?? [];
    if (!attachmentId) return;

    image.setAttribute(ORIGINAL_PATH, path);
    image.setAttribute('src', PLACEHOLDER_PATH);
    const link = await this.loadDirectLink(Number(issueSequentialId), Number(attachmentId));
    // What can't be had fails by its own path, and is shown as missing.
    image.setAttribute('src', link ?? path);
    this.updateRenderedContent();
  }

  /** An answer for an earlier text changes nothing here. */
  private updateRenderedContent(): void {
    if (this.workingDocument) this.renderedContent$.next(this.workingDocument.body.innerHTML);
  }

  private async loadDirectLink(issueSequentialId: number, attachmentId: number): Promise<string | undefined> {
    const attachment = await this.issuesService.getAttachment(issueSequentialId, 'issues', attachmentId);
    return attachment?.url;
  }
}

/** A parsed document runs and loads nothing. */
function parsed(html: string): Document {
  return new DOMParser().parseFromString(html, 'text/html');
}
