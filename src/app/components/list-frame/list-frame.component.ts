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
import { ListRowDirective } from './list-row.directive';

const SCROLL_MS = 300;

/**
 * The whole page of a list: header, search, rows, and a word for each reason why there are none. What a row shows,
 * and what else stands in the page, comes as templates:
 *
 * `[listRow]` the rows, `#buttons` the end of the header (or `#header` a whole one), `#above` and `#below` what stands
 * over and under the rows, `#underEmpty` what else is said when there are none, `#footer`.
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
  readonly storedCopyText = input('components.list-frame.stored-copy');

  /**
   * What the agent looks for; an empty text ends the search. Returns nothing where the rows stay what they are. Without
   * it the list can't be searched.
   */
  readonly search = input<(text: string) => Promise<void> | undefined>();
  /** Behind a button of the header, and not in it from the start. */
  readonly isSearchFolded = input(false, { transform: booleanAttribute });
  /** What the list was searched for, where the page knows it. */
  readonly searchText = input('');
  /** Offers a search only once the account has something to be found. */
  readonly isPlainWhenEmpty = input(false, { transform: booleanAttribute });
  /** In place of loading the first page anew. */
  readonly refresh = input<() => Promise<unknown>>();
  readonly rowTestId = input('row');
  /** Beside the title, unless the page shows it elsewhere. */
  readonly hasCount = input(true);
  /** Rows with ways of their own lead nowhere as a whole. */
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
  /** The rows are still those of the former search. */
  protected readonly isFinding = signal(false);
  protected readonly showsSearch = computed(
    () => this.canSearch() && (!this.isSearchFolded() || this.isSearchOpen()),
  );
  private readonly searchHeader = viewChild(LibHeaderWithSearchComponent);
  /** What the field shows and the rows don't, for there was no network to search by. */
  private refusedSearch = '';

  protected readonly reload = () => this.refresh()?.() ?? this.list().reload();

  constructor() {
    effect(() => {
      if (this.list().items().length) this.hadRows.set(true);
    });
    effect(() => {
      const header = this.searchHeader();
      if (header) header.searchString = this.searchText();
    });
    inject(NetworkService)
      .onReconnect$.pipe(takeUntilDestroyed())
      .subscribe(() => this.refusedSearch && void this.find(this.refusedSearch));
  }

  scrollToTop(): Promise<void> {
    return this.content().scrollToTop(SCROLL_MS);
  }

  /** The agent has asked for nothing, and may have come far in the phone's copy. */
  protected async renewCopy(): Promise<void> {
    await (this.list().state().page > 1 ? this.list().refresh() : this.reload());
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
    this.refusedSearch = searching ? '' : text;
    if (!searching) return;
    this.isFinding.set(true);
    await searching;
    // A newer search may have overtaken this one.
    this.isFinding.set(this.list().isLoading());
    this.isSearching.set(!!text);
    await this.scrollToTop();
  }

  /** Keys pressed on a button within the row are the button's. */
  protected openByKey(event: Event, record: T): void {
    if (event.target === event.currentTarget) this.opened.emit(record);
  }
}
