import { Pipe, type PipeTransform } from '@angular/core';
import { contentTypeName } from '@kit/icons/content-type-name';

/** The CSS classes of the icon for a file's type. */
@Pipe({ name: 'faFileIcon' })
export class FaFileIconPipe implements PipeTransform {
  transform(contentType?: string | null, additionalClass = ''): string {
    const kind = contentTypeName(contentType);
    return `far fa-file${kind === 'file' ? '' : `-${kind}`} ${additionalClass}`.trimEnd();
  }
}
