import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { BUILD_SETTINGS } from '@app/services/configuration/build-settings';
import { CurrentUserProvider } from '@app/services/sign-in/current-user.provider';
import { UpdateHandler } from '@app/services/updates/update-handler';
import { DeviceApp, type DeviceListener } from '@device/app-life-cycle/device-app';

const SIGN_IN_LINK = /^login\?token=[^#]*[?&]redirect=(?:\/|%2F)(\w*(?:\/|%2F)\d*)/i;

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
    const update = await this.updateHandler.getCachedUpdateInfo();
    if (update?.update_type === 'hard') return;
    const path = this.pathInApp(url);
    if (path) await this.router.navigateByUrl(`/${path}`);
  }

  private pathInApp(url: string): string | undefined {
    const host = this.accountHosts.find((account) => url.startsWith(`https://${account}/`));
    if (!host) return undefined;

    const path = url.slice(`https://${host}/`.length);
    const redirect = SIGN_IN_LINK.exec(path)?.[1];
    return redirect ? decodeURIComponent(redirect) : path;
  }
}

function accountHosts(account: string | undefined): string[] {
  if (!account) return [];
  return [BUILD_SETTINGS.serviceLabel, BUILD_SETTINGS.stagingLabel].flatMap((label) =>
    ['ru', 'com'].map((topLevel) => `${account}.${label}.${topLevel}`),
  );
}
