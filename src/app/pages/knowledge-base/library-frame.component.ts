import { ChangeDetectionStrategy, Component, effect, inject, input, viewChild } from '@angular/core';
import { RecordAbsenceComponent } from '@app/components/record-absence/record-absence.component';
import { RefresherComponent } from '@app/components/refresher/refresher.component';
import { NavService } from '@app/core/ui/nav.service';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { NavController } from '@ionic/angular/nav-controller';
import { LibHeaderWithSearchComponent } from '@kit/headers/lib-header-with-search.component';
import { LibPageHeaderComponent } from '@kit/headers/lib-page-header.component';
import { LibSimpleButtonComponent } from '@kit/rows/lib-simple-button.component';
import { TranslatePipe } from '@ngx-translate/core';
import type { LibraryContent } from './library-content';

/** The files of a section or an article, by its number. */
interface LibraryFiles {
  resource: 'section' | 'article';
  resourceId: number;
  count: number;
}

/** A page of the knowledge base. Without a title its header has a search field. */
@Component({
  selector: 'app-library-frame',
  imports: [
    IonContent,
    IonFooter,
    LibHeaderWithSearchComponent,
    LibPageHeaderComponent,
    LibSimpleButtonComponent,
    RecordAbsenceComponent,
    RefresherComponent,
    TranslatePipe,
  ],
  host: { class: 'ion-page' },
  templateUrl: './library-frame.component.html',
  styles: `
    .body {
      padding: var(--page-edge) var(--column-edge);
    }
    /* The messages stand as high as those of a list on a page. */
    .body ::ng-deep :is(app-empty-notice, app-load-failed) {
      margin-top: calc(-1 * var(--page-edge));
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibraryFrameComponent {
  private readonly navController = inject(NavController);
  protected readonly navService = inject(NavService);

  readonly content = input.required<LibraryContent<unknown>>();
  /** The key of a text. */
  readonly title = input<string>();
  readonly searchText = input('');
  readonly refreshable = input(true);
  readonly files = input<LibraryFiles>();

  /** By default it opens the page with the results. */
  readonly search = input((text: string): unknown =>
    this.navController.navigateForward(['/knowledge_base/search', text]),
  );

  private readonly scroller = viewChild.required(IonContent);
  private readonly searchHeader = viewChild(LibHeaderWithSearchComponent);

  protected readonly reload = () => this.content().load();

  constructor() {
    effect(() => {
      const header = this.searchHeader();
      if (header) header.searchString = this.searchText();
    });
  }

  clearSearch(): void {
    this.searchHeader()?.resetSearchString();
  }

  scrollToTop(): Promise<void> {
    return this.scroller().scrollToTop();
  }

  protected applySearch(text: string): void {
    if (text.trim()) this.search()(text);
  }

  protected openAttachments({ resource, resourceId }: LibraryFiles): void {
    void this.navController.navigateForward(['/knowledge_base/attachments', { resource, resourceId }]);
  }
}
