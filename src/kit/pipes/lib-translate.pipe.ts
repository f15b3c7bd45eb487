import { inject, Pipe, type PipeTransform } from '@angular/core';
import { TranslateServiceToken } from '../tokens';

/** The texts of the kit. A visible text changes its language only when its component is made again. */
@Pipe({ name: 'translate' })
export class LibTranslatePipe implements PipeTransform {
  private readonly translateService = inject(TranslateServiceToken);

  transform(key: string, params?: Record<string, unknown>): string {
    return String(this.translateService.instant(key, params));
  }
}
