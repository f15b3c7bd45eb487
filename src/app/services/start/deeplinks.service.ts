import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { BUILD_SETTINGS } from '@app/core/configuration/build-settings';
import { serviceDomains } from '@app/core/configuration/service-domains';
import { CurrentUserProvider } from '@app/core/session/current-user.provider';
import { UpdateHandler } from '@app/services/updates/update-handler';
import { DeviceApp, type DeviceListener } from '@device/app-life-cycle/device-app';

const SIGN_IN_ADDRESS = /^login(?![\w-])/;
const SIGN_IN_LINK = /^login\?token=[^#]*&redirect=(?:\/|%2F)(\w+(?:\/|%2F)\d*)/i;

/** Opens links to the signed-in user's account on the matching page of the app. */
@Injectable({ providedIn: 'root' })
export class DeeplinksService {
  private readonly deviceApp = inject(DeviceApp);
  private readonly currentUserProvider = inject(CurrentUserProvider);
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
    const path = this.pathInApp(url);
    if (!path) return;
    const update = await this.updateHandler.getCachedUpdateInfo();
    if (update?.update_type !== 'hard') await this.router.navigateByUrl(`/${path}`);
  }

  private pathInApp(url: string): string | undefined {
    const host = this.accountHosts.find((account) => url.startsWith(`https://${account}/`));
    const path = host && url.slice(`https://${host}/`.length);
    // The agent is signed in: the sign-in page itself would let somebody else in on top.
    if (!path || !SIGN_IN_ADDRESS.test(path)) return path;
    const redirect = SIGN_IN_LINK.exec(path)?.[1];
    return redirect && decodeURIComponent(redirect);
  }
}

function accountHosts(account: string | undefined): string[] {
  return account ? serviceDomains(BUILD_SETTINGS).map((domain) => `${account}.${domain}`) : [];
}
