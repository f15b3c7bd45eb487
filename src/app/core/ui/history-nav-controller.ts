import { Location } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { NavigationStart, Router, UrlSerializer } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { Platform } from '@ionic/angular/platform';

type NavigateBack = Parameters<NavController['navigateBack']>;
type Transition = ReturnType<NavController['consumeTransition']>;

/** What is used here of the browser's own list of pages. Some older browsers lack it. */
interface BrowserHistory {
  currentEntry: { index: number };
  entries(): { key: string; url: string; sameDocument: boolean }[];
  traverseTo(key: string): { committed: Promise<unknown> };
}

/**
 * Keeps the browser's buttons and the app's arrow together. The framework adds the page that the arrow leads to at the
 * end of the browser's history, whose back button would then lead to the page just left.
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

  /** Goes back in the history where the page stands right before the current one. */
  override navigateBack(...[url, options = {}]: NavigateBack): Promise<boolean> {
    const entry = this.history?.entries()[this.history.currentEntry.index - 1];
    if (!entry?.sameDocument || !isAddressOf(entry, url)) return super.navigateBack(url, options);
    this.setDirection('back', options.animated, options.animationDirection, options.animation);
    return this.history!.traverseTo(entry.key).committed.then(
      () => true,
      () => false,
    );
  }

  /**
   * The router calls a step in the history a replacement, for which the framework would drop the page below: one that
   * the browser's forward button opens had no way back.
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
