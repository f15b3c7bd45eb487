import { inject, Pipe, type PipeTransform } from '@angular/core';
import { TranslateServiceToken } from '../tokens';

/** The kit's texts. A text on show keeps its language until its component is built again. */
@Pipe({ name: 'translate' })
export class LibTranslatePipe implements PipeTransform {
  private readonly translateService = inject(TranslateServiceToken);

  transform(key: string, params?: Record<string, unknown>): string {
    return String(this.translateService.instant(key, params));
  }
}
