import { inject, Injectable } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { CurrentUserProvider } from '@app/core/session/current-user.provider';
import { pathFromOutside } from '@app/core/ui/path-from-outside';
import type { CurrentUser } from '@app/models/current-user';
import { type FunctionalBlockKey, VisibilityService } from './visibility.service';

/** An address in the form that the router takes. With an undefined part, such as a missing number, there is no page. */
export type Address = string | readonly (string | number | object | undefined)[];

interface Right {
  address: RegExp;
  flag?: Extract<keyof CurrentUser, `can_show_${string}`>;
  block?: FunctionalBlockKey;
}

/**
 * The rights that the pages of an address need. The first matching line counts; other pages are open to everybody. A
 * list that belongs to a record has the record's number behind a semicolon, and needs only the right to see the record.
 */
const RIGHTS: readonly Right[] = [
  { address: /^\/clients$/, flag: 'can_show_clients' },
  { address: /^\/(companies|contacts)\//, block: 'clients_active' },
  { address: /^\/agreements$/, flag: 'can_show_agreements' },
  { address: /^\/agreements\//, block: 'agreements_active' },
  {
    address: /^\/maintenance_entities$/,
    flag: 'can_show_maintenance_entities',
    block: 'maintenance_entities_active',
  },
  { address: /^\/maintenance_entities\b/, block: 'maintenance_entities_active' },
  { address: /^\/equipments$/, flag: 'can_show_equipments' },
  { address: /^\/equipments\//, block: 'equipments_active' },
  { address: /^\/warehouses\b/, flag: 'can_show_warehouses' },
  { address: /^\/material_assets\/documents\b/, flag: 'can_show_material_assets_documents' },
  { address: /^\/knowledge_base\b/, block: 'knowledge_base_active' },
];

/** Tells which pages the signed-in agent can open. Ask it before you offer a link. */
@Injectable({ providedIn: 'root' })
export class PageLinks {
  private readonly router = inject(Router);
  private readonly user = toSignal(inject(CurrentUserProvider).user$);
  private readonly visibilityService = inject(VisibilityService);

  /** Returns the address; nothing when there is no such page or the agent may not see it. */
  to(address: Address): string | undefined {
    const parts = typeof address === 'string' ? [address] : [...address];
    if (parts.includes(undefined)) return undefined;
    const tree = this.router.createUrlTree(parts);
    const url = this.router.serializeUrl(tree);
    return this.hasPage(pathFromOutside(tree)) && this.isAllowed(url) ? url : undefined;
  }

  private hasPage(parts: readonly string[]): boolean {
    return this.router.config.some(({ path }) => {
      const own = path?.split('/') ?? [];
      return own.length === parts.length && own.every((part, i) => part.startsWith(':') || part === parts[i]);
    });
  }

  private isAllowed(url: string): boolean {
    const { flag, block } = RIGHTS.find(({ address }) => address.test(url)) ?? {};
    return (!flag || this.user()?.[flag] === true) && !(block && this.visibilityService.isOff(block));
  }
}
