import { inject, Injectable } from '@angular/core';
import { Router, type UrlTree } from '@angular/router';
import { BUILD_SETTINGS } from '@app/core/configuration/build-settings';
import { serviceDomains } from '@app/core/configuration/service-domains';
import { CurrentUserProvider } from '@app/core/session/current-user.provider';
import { OpenWindows } from '@app/core/ui/open-windows';
import { pathFromOutside } from '@app/core/ui/path-from-outside';
import { UpdateHandler } from '@app/services/updates/update-handler';
import { DeviceApp, type DeviceListener } from '@device/app-life-cycle/device-app';

/** Pages that the app opens by itself when no agent can work. Links don't replace them. */
const CLOSED_PAGES = ['login', 'start-failed'];
/** The page that a sign-in link names. */
const REDIRECT = /^\/(\w+\/\d*)/;

/** Opens links to the agent's account in the app. */
@Injectable({ providedIn: 'root' })
export class DeeplinksService {
  private readonly deviceApp = inject(DeviceApp);
  private readonly currentUserProvider = inject(CurrentUserProvider);
  private readonly openWindows = inject(OpenWindows);
  private readonly router = inject(Router);
  private readonly updateHandler = inject(UpdateHandler);

  private accountHosts: string[] = [];
  private listener?: Promise<DeviceListener>;

  async subscribeDeeplinks(): Promise<void> {
    this.accountHosts = accountHosts(this.currentUserProvider.user?.account);
    this.listener ??= this.deviceApp.onUrlOpen((url) => void this.open(url));
    await this.listener;
  }

  async logout(): Promise<void> {
    const listener = this.listener;
    this.listener = undefined;
    this.accountHosts = [];
    await (await listener)?.remove();
  }

  private async open(url: string): Promise<void> {
    const host = this.accountHosts.find((account) => url.startsWith(`https://${account}/`));
    const page = host && this.pageOf(url.slice(`https://${host}/`.length));
    if (!page || (await this.updateHandler.hasCachedHardUpdate())) return;
    await this.openWindows.makeWay(() => this.router.navigateByUrl(page));
  }

  /** Parsed by the router, which will open the page. */
  private pageOf(address: string): UrlTree | undefined {
    const page = this.router.parseUrl(`/${address}`);
    const { queryParams, fragment } = page;
    const path = pathFromOutside(page);
    if (path[0] === 'login' && queryParams['token']) {
      const redirect = REDIRECT.exec(String(queryParams['redirect']))?.[1];
      return redirect ? this.pageOf(redirect) : undefined;
    }
    if (!path.length || CLOSED_PAGES.includes(path[0])) return undefined;
    return this.router.createUrlTree(['/', ...path], { queryParams, fragment: fragment ?? undefined });
  }
}

function accountHosts(account: string | undefined): string[] {
  return account ? serviceDomains(BUILD_SETTINGS).map((domain) => `${account}.${domain}`) : [];
}
