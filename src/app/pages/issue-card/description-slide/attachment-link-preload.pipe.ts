import { inject, Pipe, type PipeTransform } from '@angular/core';
import type { Observable } from 'rxjs';
import { AttachmentLinkPreloadService } from './attachment-link-preload.service';

/** Uses the service of the component that shows the text. The result still goes through `sanitizer`. */
@Pipe({ name: 'attachmentLinkPreload' })
export class AttachmentLinkPreloadPipe implements PipeTransform {
  private readonly attachmentLinkPreloadService = inject(AttachmentLinkPreloadService);

  transform(html: string | null | undefined): Observable<string> {
    return this.attachmentLinkPreloadService.replaceImagesSrc(html);
  }
}
