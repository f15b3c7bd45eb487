import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  inject,
  input,
  type OnInit,
  output,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { askAgain } from '@app/core/network/ask-again';
import { NetworkService } from '@app/core/network/network.service';
import { afterPaint } from '@app/core/ui/after-paint';
import { FiltersRepository } from '@app/data/repositories/filters.repository';
import type { FastFilter } from '@app/models/fast-filter';
import { FastFiltersModel } from '@app/services/filters/fast-filters.model';
import { LibChipFilterComponent } from '@kit/date-time/lib-chip-filter.component';
import { TranslatePipe } from '@ngx-translate/core';
import type { Subscription } from 'rxjs';

/** The ready-made filters of the main list as a row of buttons. The chosen one comes first. */
@Component({
  selector: 'app-fast-filters-widget',
  imports: [LibChipFilterComponent, TranslatePipe],
  host: { class: 'chips' },
  template: `
    @if (filtersLoading()) {
      @for (width of [96, 64, 112, 84, 72]; track width) {
        <i aria-hidden="true" [style.width.px]="width"></i>
      }
    } @else {
      <lib-chip-filter
        data-testid="all-issues"
        [class.selected]="!areApplied() || (!selectedFilter() && isCustomFiltersEmpty())"
        (click)="resetFilters()"
      >
        {{ 'pages.sidebar-menu.all-issues' | translate }}
      </lib-chip-filter>
      @for (filter of fastFilters(); track filter.id) {
        <lib-chip-filter
          data-testid="fast-filter"
          [class.selected]="areApplied() && filter.id === selectedFilter()?.id"
          (click)="selectFilter(filter)"
        >
          {{ filter.title }}
        </lib-chip-filter>
      }
    }
  `,
  styleUrl: './fast-filters-widget.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FastFiltersWidget implements OnInit {
  private readonly destroyRef = inject(DestroyRef);
  private readonly fastFiltersModel = inject(FastFiltersModel);
  private readonly filtersRepository = inject(FiltersRepository);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly networkService = inject(NetworkService);

  /** False while the list shows tickets regardless of the filter. */
  readonly areApplied = input(true);
  /** The agent has tapped the chosen filter again, which the list doesn't follow yet. */
  readonly askedAgain = output();

  protected readonly fastFilters = signal<readonly FastFilter[]>([]);
  protected readonly selectedFilter = signal<FastFilter | undefined>(undefined);
  protected readonly filtersLoading = signal(true);
  protected readonly isCustomFiltersEmpty = signal(true);

  private latestSet = 0;
  private following?: Subscription;

  ngOnInit(): void {
    void this.load();
  }

  protected selectFilter(filter: FastFilter): void {
    if (!this.networkService.hasConnection(true)) return;
    if (filter.id !== this.selectedFilter()?.id) this.filtersRepository.setFastFilter(filter);
    else if (!this.areApplied()) this.askedAgain.emit();
  }

  protected resetFilters(): void {
    if (this.selectedFilter() || !this.isCustomFiltersEmpty()) this.filtersRepository.resetFiltersValues();
  }

  private async load(): Promise<void> {
    // Shows the filters of the phone's copy without waiting for the server.
    const stored = await this.fastFiltersModel.getStoredFilters();
    if (stored.length) this.offer(stored);
    // The first tickets need the phone more.
    await new Promise<void>(afterPaint);
    const latest = await this.fastFiltersModel.getFastFilters();
    if (!stored.length || JSON.stringify(latest) !== JSON.stringify(stored)) this.offer(latest);
    if (!latest.length) this.loadLater();
  }

  private loadLater(): void {
    const load = async () => {
      const latest = await this.fastFiltersModel.getFastFilters();
      if (latest.length) this.offer(latest);
      return latest.length > 0;
    };
    askAgain(this.networkService, load).pipe(takeUntilDestroyed(this.destroyRef)).subscribe();
  }

  private offer(filters: readonly FastFilter[]): void {
    if (this.destroyRef.destroyed) return;
    this.fastFilters.set(filters);
    this.filtersLoading.set(false);
    this.following?.unsubscribe();
    this.following = this.filtersRepository.filters$
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => void this.followFilters());
  }

  private async followFilters(): Promise<void> {
    const set = ++this.latestSet;
    this.isCustomFiltersEmpty.set(this.filtersRepository.selectedCount() === 0);
    const fitting = await this.fittingIds();
    // There is no answer, or the agent has changed the filters meanwhile.
    if (!fitting || set !== this.latestSet) return;

    const former = this.selectedFilter()?.id;
    const wanted = former !== undefined && fitting.includes(former) ? [former] : fitting;
    this.selectedFilter.set(this.fastFilters().find(({ id }) => wanted.includes(id)));
    this.moveSelectedToFront();
  }

  /** Returns the ready-made filters that match the agent's own; nothing when the server gave no answer. */
  private async fittingIds(): Promise<number[] | undefined> {
    const { fastFilterId } = this.filtersRepository;
    if (this.isCustomFiltersEmpty()) return [];
    if (fastFilterId !== null) return [fastFilterId];
    const found = await this.fastFiltersModel.searchFastFiltersByContent(
      this.filtersRepository.presentedForRequestValue(),
    );
    return found?.map(({ id }) => id);
  }

  private moveSelectedToFront(): void {
    const selected = this.selectedFilter();
    if (!selected || this.fastFilters()[0] === selected) return;
    this.fastFilters.update((filters) => [selected, ...filters.filter((filter) => filter !== selected)]);
    this.host.scrollTo?.({ left: 0, behavior: 'smooth' });
  }
}
