import { Directive, inject } from '@angular/core';
import { Router } from '@angular/router';
import { AppConfig } from '@app/core/configuration/app-config';
import { BUILD_SETTINGS } from '@app/core/configuration/build-settings';
import { DomainBuilderService } from '@app/core/configuration/domain-builder.service';
import { CurrentUserProvider } from '@app/core/session/current-user.provider';
import { SettingsModel } from '@app/core/settings/settings.model';
import { OpenWindows } from '@app/core/ui/open-windows';
import { pathFromOutside } from '@app/core/ui/path-from-outside';
import { PageLinks } from '@app/services/permissions/page-links.service';
import { NavController } from '@ionic/angular/nav-controller';
import type { KitGeneratedLinkHandler } from '@kit/tokens';
import { anchorIn } from './anchor';
import { MOBILE_PAGES } from './mobile-pages';
import { outsideAddress, parsedUrl } from './outside-address';

/**
 * Opens links in HTML from the server: records in the app, everything else in the phone's browser. The root injector
 * makes one more, for the kit and for `WebViewGuard`.
 */
@Directive({ selector: '[clickGeneratedLink]', host: { '(click)': 'onClick($event)' } })
export class ClickGeneratedLinkDirective implements KitGeneratedLinkHandler {
  private readonly appConfig = inject(AppConfig);
  private readonly currentUserProvider = inject(CurrentUserProvider);
  private readonly domainBuilderService = inject(DomainBuilderService);
  private readonly navController = inject(NavController);
  private readonly openWindows = inject(OpenWindows);
  private readonly router = inject(Router);
  private readonly settingsModel = inject(SettingsModel);
  private readonly pageLinks = inject(PageLinks);

  onClick(event: Event): void {
    const element = event.target as Element;
    if (!this.isValidLink(element)) return;
    event.preventDefault();
    this.follow(element);
  }

  follow(link: Element): void {
    const address = link.getAttribute('href') ?? '';
    if (this.isAnchor(address)) return this.findAnchor(link, address.slice(1))?.scrollIntoView();

    const path = this.isInnerLink(address) ? this.parseUrlPath(address) : '';
    if (this.isMobileLink(path))
      void this.openWindows.makeWay(() => this.navController.navigateForward(path));
    else this.openLinkInAppBrowser(link);
  }

  private isValidLink({ tagName }: Element): boolean {
    return tagName === 'A';
  }

  private isAnchor(address: string): boolean {
    return /^#./.test(address);
  }

  /** Looked for in the same text, since other texts may have the same anchor. */
  private findAnchor(link: Element, id: string): Element | undefined {
    return anchorIn(link.closest('.rich-text') ?? document, id);
  }

  private isInnerLink(address: string): boolean {
    const host = this.nLevelDomains(this.resolve(address)?.hostname);
    const parkedDomain = this.settingsModel.getSetting('parked_domain');
    return (
      host === this.nLevelDomains(this.resolve('')?.hostname) ||
      (!!parkedDomain && host === this.nLevelDomains(parkedDomain)) ||
      this.isAccountHost(host)
    );
  }

  /** Whether the host is one of the service's own, of which each account has one. */
  private isAccountHost(host: string): boolean {
    const account = this.currentUserProvider.user?.account;
    if (!account) return false;
    const labels = [BUILD_SETTINGS.serviceLabel, BUILD_SETTINGS.stagingLabel];
    const afterAccount = host.split(account).slice(1);
    return afterAccount.some((rest) => labels.some((label) => rest.startsWith(label, 1)));
  }

  /** A link to the sign-in page may name another page, which a signed-in agent wants. */
  private parseUrlPath(address: string): string {
    const url = this.resolve(address);
    const redirect = url?.pathname === '/login' && url.searchParams.get('redirect');
    return this.pathInApp(redirect || (url?.pathname ?? ''));
  }

  private pathInApp(address: string): string {
    try {
      const path = pathFromOutside(this.router.parseUrl(address));
      return this.router.createUrlTree(['/', ...path]).toString();
    } catch {
      // The router can't read the address, so it is no page of the app.
      return '';
    }
  }

  private isMobileLink(path: string): boolean {
    return MOBILE_PAGES.some((page) => new RegExp(page).test(path)) && !!this.pageLinks.to(path);
  }

  private openLinkInAppBrowser(link: Element): void {
    const href = link.getAttribute('href');
    // A link without an address may have one as its text. Mostly it is only a heading.
    const address = href
      ? outsideAddress(href, this.domainBuilderService.getSharedBaseUrl())
      : outsideAddress(link.textContent);
    if (address) window.open(address, '_system', 'location=yes,noopener');
  }

  /** The host without its top-level domain, which differs between countries. */
  private nLevelDomains(host = ''): string {
    return host.replace(/\.[a-z]{2,}$/i, '');
  }

  private resolve(address: string): URL | undefined {
    return parsedUrl(address, this.appConfig.domainUrl);
  }
}
