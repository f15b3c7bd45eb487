import { NgTemplateOutlet } from '@angular/common';
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  contentChild,
  effect,
  inject,
  input,
  linkedSignal,
  output,
  signal,
  TemplateRef,
  type Type,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { EmptyNoticeComponent } from '@app/components/empty-notice/empty-notice.component';
import { ListEndComponent } from '@app/components/list-end/list-end.component';
import { LoadFailedComponent } from '@app/components/list-end/load-failed.component';
import { NearEndComponent } from '@app/components/list-end/near-end.component';
import { RefresherComponent } from '@app/components/refresher/refresher.component';
import { StoredCopyNoticeComponent } from '@app/components/stored-copy-notice/stored-copy-notice.component';
import type { PagedRows } from '@app/core/lists/paged-rows';
import { rowsInPortions } from '@app/core/lists/rows-in-portions';
import { NetworkService } from '@app/core/network/network.service';
import { NavService } from '@app/core/ui/nav.service';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonProgressBar } from '@ionic/angular/ion-progress-bar';
import { LibHeaderButtonComponent } from '@kit/headers/lib-header-button.component';
import { LibHeaderWithSearchComponent } from '@kit/headers/lib-header-with-search.component';
import { LibPageHeaderComponent } from '@kit/headers/lib-page-header.component';
import type { BaseIconComponent } from '@kit/icons/base-icon.component';
import { SearchOutlineIconComponent } from '@kit/icons/search-outline-icon.component';
import { LibListTitleComponent } from '@kit/people/lib-list-title.component';
import { TranslatePipe } from '@ngx-translate/core';
import { keepPlace } from './keep-place';
import { ListRowDirective } from './list-row.directive';

const SCROLL_MS = 300;

/**
 * The whole page of a list: header, search, rows, and a text for each reason why there are none. It takes templates:
 *
 * `[listRow]` for a row, `#buttons` for the end of the header (or `#header` for another header), `#above` and `#below`
 * the rows, `#underEmpty` below the text for an empty list, `#footer`.
 */
@Component({
  selector: 'app-list-frame',
  imports: [
    EmptyNoticeComponent,
    IonContent,
    IonFooter,
    IonHeader,
    IonProgressBar,
    LibHeaderButtonComponent,
    LibHeaderWithSearchComponent,
    LibListTitleComponent,
    LibPageHeaderComponent,
    ListEndComponent,
    LoadFailedComponent,
    NearEndComponent,
    NgTemplateOutlet,
    RefresherComponent,
    SearchOutlineIconComponent,
    StoredCopyNoticeComponent,
    TranslatePipe,
  ],
  // A title written as a plain attribute would also be the page's tooltip, and its name for screen readers.
  host: { class: 'ion-page', '[attr.title]': 'null' },
  templateUrl: './list-frame.component.html',
  styleUrl: './list-frame.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ListFrameComponent<T extends { id: number | string }> {
  private readonly navService = inject(NavService);

  readonly list = input.required<PagedRows<T>>();
  /** Keys of texts. */
  readonly title = input.required<string>();
  readonly emptyText = input.required<string>();
  readonly notFoundText = input<string>();
  readonly emptyIcon = input<Type<BaseIconComponent>>();

  /**
   * Searches the list; an empty text ends the search. Returns nothing when it can't search now. Without it the list has
   * no search.
   */
  readonly search = input<(text: string) => Promise<unknown> | undefined>();
  /** Hides the search field behind a button of the header. */
  readonly isSearchFolded = input(false, { transform: booleanAttribute });
  /** The text of a search that the page has already begun. */
  readonly searchText = input('');
  /** Hides the search field as long as the list has never had a row. */
  readonly isPlainWhenEmpty = input(false, { transform: booleanAttribute });
  /** Loads the list from its top when the agent pulls it down. A page that loads more than the list replaces it. */
  readonly reload = input<() => Promise<unknown>>(() => this.list().reload());
  readonly rowTestId = input('row');
  /** Shows the number of rows beside the title. */
  readonly hasCount = input(true);
  /** False when the rows contain links of their own, or open by themselves. */
  readonly rowsOpen = input(true);

  readonly opened = output<T>();

  protected readonly row = contentChild.required(ListRowDirective, { read: TemplateRef });
  protected readonly header = contentChild<TemplateRef<void>>('header');
  protected readonly buttons = contentChild<TemplateRef<void>>('buttons');
  protected readonly above = contentChild<TemplateRef<void>>('above');
  protected readonly below = contentChild<TemplateRef<void>>('below');
  protected readonly underEmpty = contentChild<TemplateRef<void>>('underEmpty');
  protected readonly footer = contentChild<TemplateRef<void>>('footer');
  private readonly content = viewChild.required(IonContent);

  protected readonly drawing = rowsInPortions(this.list);
  protected readonly rows = this.drawing.rows;
  private readonly hadRows = signal(false);
  protected readonly canSearch = computed(
    () => !!this.search() && (!this.isPlainWhenEmpty() || this.hadRows()),
  );
  protected readonly isSearching = linkedSignal(() => !!this.searchText());
  private readonly isSearchOpen = signal(false);
  /** The rows still belong to the previous search. Ends with the latest load, which may be one that came after it. */
  protected readonly isFinding = linkedSignal({
    source: () => this.list().isLoading(),
    computation: () => false,
  });
  private latestSearch?: Promise<unknown>;
  protected readonly showsSearch = computed(
    () => this.canSearch() && (!this.isSearchFolded() || this.isSearchOpen()),
  );
  private readonly searchHeader = viewChild(LibHeaderWithSearchComponent);
  /** A search that has to wait since there is no network. The rows stay, though they don't answer it. */
  protected readonly refusedSearch = signal('');

  constructor() {
    keepPlace(this.list, this.content);
    effect(() => {
      if (this.list().items().length) this.hadRows.set(true);
    });
    effect(() => {
      const header = this.searchHeader();
      if (header) header.searchString = this.searchText();
      this.refusedSearch.set('');
    });
    inject(NetworkService)
      .onReconnect$.pipe(takeUntilDestroyed())
      .subscribe(() => this.findRefused());
  }

  scrollToTop(): Promise<void> {
    return this.content().scrollToTop(SCROLL_MS);
  }

  protected async askAgain(): Promise<void> {
    if (!this.findRefused()) await this.list().refresh();
  }

  /** When the network returns, the agent stays at their place in the list. */
  protected async renewCopy(): Promise<void> {
    // A search that had to wait brings the server's rows too.
    if (this.isFinding()) return;
    await (this.list().state().page > 1 ? this.list().refresh() : this.reload()());
  }

  protected openSearch(): void {
    this.isSearchOpen.set(true);
  }

  protected goBack(): void {
    if (!this.isSearchOpen()) return this.navService.back();
    this.isSearchOpen.set(false);
    void this.find('');
  }

  protected async find(text: string): Promise<void> {
    const searching = this.search()?.(text);
    this.refusedSearch.set(searching ? '' : text);
    if (!searching) return;
    this.latestSearch = searching;
    this.isFinding.set(true);
    await searching;
    // The agent already reads what a newer search has found.
    if (searching !== this.latestSearch) return;
    this.isSearching.set(!!text);
    await this.scrollToTop();
  }

  /** Searches for the word that had to wait, unless the agent has typed on: then the field searches by itself. */
  private findRefused(): boolean {
    const word = this.refusedSearch();
    this.refusedSearch.set('');
    const isWanted = !!word && word === this.searchHeader()?.searchString;
    if (isWanted) void this.find(word);
    return isWanted;
  }

  /** Ignores keys that were pressed on a button within the row. */
  protected openByKey(event: Event, record: T): void {
    if (event.target === event.currentTarget) this.opened.emit(record);
  }
}
