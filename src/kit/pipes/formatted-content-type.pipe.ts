import { Pipe, type PipeTransform } from '@angular/core';

export const MAX_CONTENT_TYPE_LENGTH = 12;

/** A short name for a MIME type: JPEG for "image/jpeg". */
@Pipe({ name: 'formattedContentType' })
export class FormattedContentTypePipe implements PipeTransform {
  transform(contentType?: string | null, maxLength = MAX_CONTENT_TYPE_LENGTH): string {
    if (!contentType) return '';
    const kind = contentType.includes('/') ? contentType.split('/')[1] : contentType;
    return kind.slice(0, maxLength).toUpperCase();
  }
}
