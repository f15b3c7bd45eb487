import { Location } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { NavigationStart, Router, UrlSerializer } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { Platform } from '@ionic/angular/platform';

type NavigateBack = Parameters<NavController['navigateBack']>;
type Transition = ReturnType<NavController['consumeTransition']>;

/** The part of the browser's list of pages that is used here. Some older browsers lack the list. */
interface BrowserHistory {
  currentEntry: { index: number };
  entries(): { key: string; url: string; sameDocument: boolean }[];
  traverseTo(key: string, options: { info: string }): { committed: Promise<unknown> };
}

/**
 * Keeps the browser's back button and the app's back arrow in step. For the arrow the framework would add the earlier
 * page at the end of the browser's history, and the browser's back button would then lead to the page just left.
 */
@Injectable()
export class HistoryNavController extends NavController {
  private readonly appRouter: Router;
  private readonly history = (window as { navigation?: BrowserHistory }).navigation;
  private isInHistory = false;

  constructor() {
    const router = inject(Router);
    super(inject(Platform), inject(Location), inject(UrlSerializer), router);
    this.appRouter = router;
    router.events.subscribe((event) => {
      if (event instanceof NavigationStart) this.isInHistory = event.restoredState !== null;
    });
  }

  /** Goes back in the browser's history if the wanted page stands right before the current one. */
  override navigateBack(...[url, options = {}]: NavigateBack): Promise<boolean> {
    const entry = this.history?.entries()[this.history.currentEntry.index - 1];
    if (!entry?.sameDocument || !isAddressOf(entry, url)) return super.navigateBack(url, options);
    this.setDirection('back', options.animated, options.animationDirection, options.animation);
    return this.history!.traverseTo(entry.key, { info: 'from the app' }).committed.then(
      () => true,
      () => false,
    );
  }

  /**
   * The router reports a step in the history as a replacement, for which the framework would drop the page below. The
   * page would then have no way back.
   */
  override consumeTransition(): Transition {
    const navigation = this.appRouter.currentNavigation();
    if (navigation && this.isInHistory) Object.assign(navigation.extras, { replaceUrl: false });
    return super.consumeTransition();
  }
}

/** The framework names a page without its query. */
function isAddressOf(entry: { url: string }, address: unknown): boolean {
  const { pathname, search } = new URL(entry.url);
  return address === pathname || address === pathname + search;
}
