import { inject, Injectable, Pipe, type PipeTransform } from '@angular/core';
import { AppConfigToken } from '../tokens';

/** Completes an address that the server sent as a path. */
@Injectable({ providedIn: 'root' })
@Pipe({ name: 'absoluteUrl' })
export class LibAbsoluteUrlPipe implements PipeTransform {
  private readonly appConfig = inject(AppConfigToken);

  transform(value?: string | null): string {
    if (!value?.startsWith('/')) return value ?? '';
    return this.appConfig.domainUrl.slice(0, -1) + value;
  }
}
