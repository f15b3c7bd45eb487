import { inject, Injectable } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { filter, map, type Subscription } from 'rxjs';

const ROUTES_STACK_STORAGE_KEY = 'routesStack';
const EXCLUDED_ROUTES = ['/login'];

/** In development builds, opens the page again that was open before a reload. */
@Injectable({ providedIn: 'root' })
export class RoutesStackService {
  private readonly router = inject(Router);

  private stack = readStack();
  private recording?: Subscription;

  initRecording(): void {
    this.recording ??= this.router.events
      .pipe(
        filter((event) => event instanceof NavigationEnd),
        map(({ url }) => url),
      )
      .subscribe((url) => this.record(url));
  }

  needRestoreRoutes(): boolean {
    return this.stack.length > 1;
  }

  async restoreRoutesStack(): Promise<void> {
    const addresses = [...this.stack];
    console.log('Restoring previous routes stack.', addresses);
    for (const address of addresses) {
      await this.router.navigateByUrl(address).catch((error: unknown) => console.error(error));
    }
  }

  private record(address: string): void {
    if (EXCLUDED_ROUTES.includes(address)) return;

    if (this.stack.at(-2) === address) this.stack.pop();
    else this.stack.push(address);

    const firstVisit = this.stack.indexOf(this.stack.at(-1)!);
    if (this.stack.length > 2) this.stack.length = firstVisit + 1;

    localStorage.setItem(ROUTES_STACK_STORAGE_KEY, JSON.stringify(this.stack));
  }
}

function readStack(): string[] {
  try {
    const stored: unknown = JSON.parse(localStorage.getItem(ROUTES_STACK_STORAGE_KEY) ?? '[]');
    return Array.isArray(stored) ? stored.filter((entry) => typeof entry === 'string') : [];
  } catch {
    return [];
  }
}
