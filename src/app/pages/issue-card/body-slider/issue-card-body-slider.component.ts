import { DOCUMENT } from '@angular/common';
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  effect,
  type ElementRef,
  inject,
  viewChild,
  viewChildren,
} from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { PermissionsService } from '@app/services/permissions/permissions.service';
import { VisibilityService } from '@app/services/permissions/visibility.service';
import { LibIssueCardBodySlideHeaderComponent } from '@kit/presenters/lib-issue-card-body-slide-header.component';
import { TranslatePipe } from '@ngx-translate/core';
import { fromEvent } from 'rxjs';
import { EditClientUseCase } from '../client-slide/edit-client.use-case';
import { IssueClientSlideComponent } from '../client-slide/issue-client-slide.component';
import { IssueCustomParametersSlideComponent } from '../custom-parameters-slide/issue-custom-parameters-slide.component';
import { EditDescriptionUseCase } from '../description-slide/edit-description.use-case';
import { IssueDescriptionSlideComponent } from '../description-slide/issue-description-slide.component';
import { IssueEmptyDescriptionSlideComponent } from '../description-slide/issue-empty-description-slide.component';
import { IssueCardViewModel } from '../issue-card.view-model';
import { IssueMainInfoSlideComponent } from '../main-info-slide/issue-main-info-slide.component';
import { RepeatedIssueSlideComponent } from '../main-info-slide/repeated-issue-slide.component';
import { SlidesSwiper } from './slides-swiper';

const CLIENT_BLOCKS = [
  'equipments_active',
  'maintenance_entities_active',
  'clients_active',
  'agreements_active',
] as const;

/** What is known about the ticket, to be swiped through. */
@Component({
  selector: 'app-issue-card-body-slider',
  imports: [
    IssueClientSlideComponent,
    IssueCustomParametersSlideComponent,
    IssueDescriptionSlideComponent,
    IssueEmptyDescriptionSlideComponent,
    IssueMainInfoSlideComponent,
    LibIssueCardBodySlideHeaderComponent,
    RepeatedIssueSlideComponent,
    TranslatePipe,
  ],
  providers: [EditDescriptionUseCase],
  templateUrl: './issue-card-body-slider.component.html',
  styleUrl: './issue-card-body-slider.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IssueCardBodySliderComponent {
  private readonly document = inject(DOCUMENT);
  private readonly editClientUseCase = inject(EditClientUseCase);
  private readonly editDescriptionUseCase = inject(EditDescriptionUseCase);
  private readonly permissionsService = inject(PermissionsService);
  private readonly visibilityService = inject(VisibilityService);
  private readonly vm = inject(IssueCardViewModel);

  protected readonly issue = toSignal(this.vm.issue$, { requireSync: true });
  protected readonly parameters = toSignal(this.vm.filteredIssueAttributes$, { requireSync: true });
  private readonly clientBlocks = CLIENT_BLOCKS.map((block) => this.visibilityService.visibilityOf(block));
  protected readonly isClientSlideVisible = computed(() => this.clientBlocks.some((isActive) => isActive()));
  protected readonly canUpdateMainAttributes = computed(() => {
    const issue = this.issue();
    return !!issue && Object.values(this.editClientUseCase.permissionsFor(issue)).some(Boolean);
  });
  protected readonly canUpdateDescription = computed(() =>
    this.permissionsService.hasPermission('update_title_and_description', this.issue()),
  );

  private readonly container = viewChild.required<ElementRef<HTMLElement>>('container');
  private readonly slides = viewChildren<ElementRef<HTMLElement>>('slide');
  private swiper?: SlidesSwiper;
  private scheduledUpdate?: ReturnType<typeof setTimeout>;

  constructor() {
    const destroyRef = inject(DestroyRef);
    afterNextRender(() => (this.swiper = new SlidesSwiper(this.container().nativeElement)));
    // Tells of slides that appear, change their height for whatever reason, and go.
    const observer = new ResizeObserver(() => this.updateSlider());
    effect(() => this.slides().forEach(({ nativeElement }) => observer.observe(nativeElement)));
    fromEvent(this.document, 'selectionchange')
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.updateSlider());
    destroyRef.onDestroy(() => {
      observer.disconnect();
      clearTimeout(this.scheduledUpdate);
      this.swiper?.destroy();
    });
  }

  protected async editClient(): Promise<void> {
    const issue = this.issue();
    if (issue) await this.editClientUseCase.execute(issue);
  }

  protected editDescription(): Promise<void> {
    return this.editDescriptionUseCase.execute();
  }

  /** Once for all that changes in one turn. */
  private updateSlider(): void {
    clearTimeout(this.scheduledUpdate);
    // A finger that widens a selection must not take the slide along.
    this.scheduledUpdate = setTimeout(() => this.swiper?.update(!this.isTextSelected()));
  }

  private isTextSelected(): boolean {
    return this.document.getSelection()?.type === 'Range';
  }
}
