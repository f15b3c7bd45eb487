import { Injectable } from '@angular/core';

/** Which kind of build runs; the start page carries its name. */
@Injectable({ providedIn: 'root' })
export class Environment {
  readonly build = window.BUILD_META?.environment ?? 'production';

  isDevelopment(): boolean {
    return this.build === 'development';
  }

  isProduction(): boolean {
    return this.build === 'production';
  }

  isStaging(): boolean {
    return this.build === 'staging';
  }
}
