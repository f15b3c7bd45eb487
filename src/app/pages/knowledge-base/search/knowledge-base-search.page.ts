import { ChangeDetectionStrategy, Component, inject, signal, viewChild } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { EmptyNoticeComponent } from '@app/components/empty-notice/empty-notice.component';
import { NetworkService } from '@app/core/network/network.service';
import { KnowledgeBaseService } from '@app/services/knowledge-base/knowledge-base.service';
import { TranslatePipe } from '@ngx-translate/core';
import { LibraryContent } from '../library-content';
import { LibraryFrameComponent } from '../library-frame.component';
import { SearchItemComponent } from './search-item.component';

/** What the library holds about a text, as a tree of its sections. */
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
          <!-- Nothing of a later answer is folded because something of the earlier one was. -->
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

  /** The page and its address stay, so that the way back leads to where the first search began. */
  protected readonly searchAgain = async (text: string) => {
    if (this.sections.value() && !this.networkService.hasConnection(true)) return;
    this.query.set(text);
    // If this search fails, what another text has found must not pass for its answer.
    this.sections.clear();
    await this.sections.open();
    await this.frame().scrollToTop();
  };
}
