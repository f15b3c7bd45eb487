import { inject, Injectable, Pipe, type PipeTransform } from '@angular/core';
import { AppConfigToken } from '../tokens';

/** The server sends some addresses as paths on the account's own host. */
@Injectable({ providedIn: 'root' })
@Pipe({ name: 'absoluteUrl' })
export class LibAbsoluteUrlPipe implements PipeTransform {
  private readonly appConfig = inject(AppConfigToken);

  transform(value?: string | null): string {
    if (!value?.startsWith('/')) return value ?? '';
    return this.appConfig.domainUrl.slice(0, -1) + value;
  }
}
