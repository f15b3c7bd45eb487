import { ChangeDetectionStrategy, Component, inject, signal, viewChild } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { EmptyNoticeComponent } from '@app/components/empty-notice/empty-notice.component';
import { NetworkService } from '@app/core/network/network.service';
import { KnowledgeBaseService } from '@app/services/knowledge-base/knowledge-base.service';
import { TranslatePipe } from '@ngx-translate/core';
import { LibraryContent } from '../library-content';
import { LibraryFrameComponent } from '../library-frame.component';
import { SearchItemComponent } from './search-item.component';

/** The sections and articles that a search has found, as a tree. */
@Component({
  selector: 'search',
  imports: [EmptyNoticeComponent, LibraryFrameComponent, SearchItemComponent, TranslatePipe],
  template: `
    <app-library-frame
      [content]="sections"
      [refreshable]="false"
      [search]="searchAgain"
      [searchText]="query()"
    >
      @if (sections.value()?.length) {
        <div class="tree surface-card">
          <!-- Tracked by object, so that a new search doesn't take over which sections were folded. -->
          @for (section of sections.value(); track section) {
            <search-item [section]="section" />
          }
        </div>
      } @else if (sections.value()) {
        <app-empty-notice data-testid="empty">{{
          'pages.knowledge-base.no-results' | translate
        }}</app-empty-notice>
      }
    </app-library-frame>
  `,
  styles: `
    .tree {
      overflow-x: auto;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class KnowledgeBaseSearchPage {
  private readonly knowledgeBaseService = inject(KnowledgeBaseService);

  private readonly networkService = inject(NetworkService);

  private readonly frame = viewChild.required(LibraryFrameComponent);
  protected readonly query = signal(inject(ActivatedRoute).snapshot.paramMap.get('query') ?? '');
  protected readonly sections = new LibraryContent(() =>
    this.knowledgeBaseService.search({ query: this.query() }),
  );

  constructor() {
    void this.sections.open();
  }

  /** The page's address stays that of the first search, so that "back" leads to where it began. */
  protected readonly searchAgain = async (text: string) => {
    if (this.sections.value() && !this.networkService.hasConnection(true)) return;
    this.query.set(text);
    // Emptied first: if this search fails, the old results must not look like its own.
    this.sections.clear();
    await this.sections.open();
    await this.frame().scrollToTop();
  };
}
