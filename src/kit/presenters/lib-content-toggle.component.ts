import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  type ElementRef,
  inject,
  input,
  model,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { ChevronDownIconComponent } from '../icons/chevron-down-icon.component';
import { LibTranslatePipe } from '../pipes/lib-translate.pipe';

/** Folds content that is higher than `collapseHeight`, with a button to open it. */
@Component({
  selector: 'lib-content-toggle',
  imports: [ChevronDownIconComponent, LibTranslatePipe],
  template: `
    <div
      #contentWrapper
      class="content-wrapper-block"
      [class.collapsed]="isNeedToShowButton() && !isExpanded()"
      [style.--collapse-height]="collapseHeight() + 'px'"
    >
      <ng-content />
    </div>
    @if (isNeedToShowButton()) {
      @let label = (isExpanded() ? 'defaults.collapse' : 'button.show-more') | translate;
      <button type="button" [attr.aria-expanded]="isExpanded()" (click)="toggleContent()">
        @if (toggleButtonStyle() === 'text') {
          {{ label }}
        } @else {
          <chevron-down-icon
            role="img"
            width="16"
            height="16"
            [class.rotated]="isExpanded()"
            [attr.aria-label]="label"
          />
        }
      </button>
    }
  `,
  styles: `
    :host {
      display: block;
    }
    .collapsed {
      position: relative;
      max-height: var(--collapse-height);
      overflow: visible clip;
    }
    .collapsed::after {
      content: '';
      position: absolute;
      inset: auto 0 0;
      height: 56px;
      background: linear-gradient(transparent 37.5%, var(--surface));
      pointer-events: none;
    }
    button {
      display: block;
      width: 100%;
      padding: 16px 0;
      border-radius: var(--radius-field);
      line-height: 16px;
      color: var(--TEXT_ACCENT_ON_LIGHT);
    }
    chevron-down-icon {
      transition: transform 0.3s ease-in-out;
    }
    .rotated {
      transform: rotate(180deg);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibContentToggleComponent {
  readonly collapseHeight = input(420);
  readonly toggleButtonStyle = input<'arrow-icon' | 'text'>('arrow-icon');
  /** Also emitted when the content's images have loaded, so that a slider around it measures itself again. */
  readonly contentToggled = output();

  readonly isExpanded = model(false);
  /** The folded content is only the beginning of what there is. */
  readonly hasMore = input(false);

  private readonly isTall = signal(false);
  protected readonly isNeedToShowButton = computed(() => this.isTall() || this.hasMore());

  private readonly contentWrapper = viewChild.required<ElementRef<HTMLElement>>('contentWrapper');
  private readonly loadingImages = new Set<EventTarget>();

  constructor() {
    const destroyed = inject(DestroyRef);
    afterNextRender(() => {
      const wrapper = this.contentWrapper().nativeElement;
      const observer = new MutationObserver(() => this.contentChanged());
      observer.observe(wrapper, { childList: true, characterData: true, subtree: true });
      destroyed.onDestroy(() => observer.disconnect());
      // These events don't bubble, so they are caught on the way down. A failed picture has a height too.
      wrapper.addEventListener('load', (event) => this.imageSettled(event), true);
      wrapper.addEventListener('error', (event) => this.imageSettled(event), true);
      this.awaitImages();
      if (!this.loadingImages.size) this.measure();
    });
  }

  protected toggleContent(): void {
    this.isExpanded.update((expanded) => !expanded);
    this.contentToggled.emit();
  }

  private contentChanged(): void {
    this.awaitImages();
    this.measure();
  }

  private awaitImages(): void {
    // Images that were removed from the content will never load.
    this.loadingImages.clear();
    for (const image of this.contentWrapper().nativeElement.querySelectorAll('img')) {
      if (!image.complete) this.loadingImages.add(image);
    }
  }

  private imageSettled({ target }: Event): void {
    if (!target || !this.loadingImages.delete(target) || this.loadingImages.size) return;
    this.measure();
    this.contentToggled.emit();
  }

  private measure(): void {
    const height = this.contentWrapper().nativeElement.scrollHeight;
    // Below another page everything has the height 0.
    if (height) this.isTall.set(height > this.collapseHeight());
  }
}
