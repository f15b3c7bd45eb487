import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { EmptyNoticeComponent } from '@app/components/empty-notice/empty-notice.component';
import { ListEndComponent } from '@app/components/list-end/list-end.component';
import { LoadFailedComponent } from '@app/components/list-end/load-failed.component';
import { NearEndComponent } from '@app/components/list-end/near-end.component';
import { RefresherComponent } from '@app/components/refresher/refresher.component';
import type { PagedRows } from '@app/core/lists/paged-rows';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonProgressBar } from '@ionic/angular/ion-progress-bar';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { LibInputFieldComponent } from '@kit/fields/lib-input-field.component';
import { LibScannerButtonComponent } from '@kit/fields/lib-scanner-button.component';
import { LibHeaderButtonComponent } from '@kit/headers/lib-header-button.component';
import { LibHeaderWithSearchComponent } from '@kit/headers/lib-header-with-search.component';
import { LibPageHeaderComponent } from '@kit/headers/lib-page-header.component';
import { SearchOutlineIconComponent } from '@kit/icons/search-outline-icon.component';
import { LibSimpleButtonComponent } from '@kit/rows/lib-simple-button.component';
import { TranslatePipe } from '@ngx-translate/core';

/**
 * A picker without its rows: the search, the texts in place of rows, loading the next page, and the button that ends a
 * multiple choice.
 */
@Component({
  selector: 'app-picker-frame',
  imports: [
    EmptyNoticeComponent,
    IonContent,
    IonFooter,
    IonHeader,
    IonProgressBar,
    IonSpinner,
    LibHeaderButtonComponent,
    LibHeaderWithSearchComponent,
    LibInputFieldComponent,
    LibPageHeaderComponent,
    LibScannerButtonComponent,
    LibSimpleButtonComponent,
    ListEndComponent,
    LoadFailedComponent,
    NearEndComponent,
    RefresherComponent,
    SearchOutlineIconComponent,
    TranslatePipe,
  ],
  templateUrl: './picker-frame.component.html',
  styleUrl: './picker-frame.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PickerFrameComponent {
  readonly list = input.required<PagedRows<unknown>>();
  /** Also the placeholder of the search field. */
  readonly title = input('');
  readonly withSearch = input(true);
  /** Shows the title, and the search field only when the agent asks for it. */
  readonly searchOnDemand = input(false);
  readonly refreshable = input(false);
  /** The key of the text for an empty list. */
  readonly emptyText = input('modals.association.no-items');
  /** The key of the text on the button that ends a multiple choice. */
  readonly confirmText = input('button.select');
  /** The pause in typing, in milliseconds, after which the search begins. */
  readonly debounce = input.required<number>();
  readonly multiple = input(false);
  /** The number of visible rows, for pickers that hide some of the loaded ones. */
  readonly shownCount = input<number>();

  readonly search = output<string>();
  readonly choose = output();
  readonly goBack = output();

  private readonly content = viewChild.required(IonContent);
  protected readonly searchText = signal('');
  protected readonly isSearching = signal(false);
  protected readonly isEmpty = computed(() => {
    const { isEmpty, isLoading, hasMore, hasFailed, state } = this.list();
    if (isLoading() || hasFailed()) return false;
    return isEmpty() || (state().page > 0 && this.shownCount() === 0 && !hasMore());
  });
  protected readonly reload = () => this.list().reload();

  private pause?: ReturnType<typeof setTimeout>;

  constructor() {
    inject(DestroyRef).onDestroy(() => clearTimeout(this.pause));
  }

  protected closeSearch(): void {
    this.isSearching.set(false);
    this.find('');
  }

  /** Scrolls up, since the best matches come first and a failure is shown there. */
  protected find(text: string): void {
    this.search.emit(text);
    void this.content().scrollToTop();
  }

  protected type(text: string): void {
    this.searchText.set(text);
    clearTimeout(this.pause);
    this.pause = setTimeout(() => this.find(text), this.debounce());
  }

  protected takeScanned(text: string): void {
    if (!text) return;
    clearTimeout(this.pause);
    this.searchText.set(text);
    this.find(text);
  }
}
