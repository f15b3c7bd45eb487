import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  computed,
  type ElementRef,
  inject,
  input,
  signal,
  viewChild,
} from '@angular/core';
import { anchorIn } from '@app/directives/anchor';
import { ClickGeneratedLinkDirective } from '@app/directives/click-generated-link.directive';
import { HighlightContentDirective } from '@app/directives/highlight-content.directive';
import { ImagesPreviewDirective } from '@app/directives/images-preview.directive';
import { TextPicturesService } from '@app/services/offline-cache/text-pictures.service';
import { WithSpoilersDirective } from '@kit/directives/with-spoilers.directive';
import { PLACEHOLDER } from '@kit/html/held-pictures';
import { LibContentToggleComponent } from '@kit/presenters/lib-content-toggle.component';
import { TranslateServiceToken } from '@kit/tokens';
import { beginningOf, richFragment } from './rich-fragment';

/**
 * Text from the server's editor: descriptions, comments, articles. Links, pictures, spoilers and coloured code work,
 * wide content scrolls sideways, and a long text is folded.
 */
@Component({
  selector: 'app-rich-text',
  imports: [
    ClickGeneratedLinkDirective,
    HighlightContentDirective,
    ImagesPreviewDirective,
    LibContentToggleComponent,
    WithSpoilersDirective,
  ],
  host: { '(click)': 'unfoldFor($event.target)' },
  template: `
    <lib-content-toggle
      [collapseHeight]="foldedHeight()"
      [toggleButtonStyle]="toggle()"
      [hasMore]="isLong()"
      [(isExpanded)]="isExpanded"
    >
      <div
        #block
        class="rich-text"
        withSpoilers
        clickGeneratedLink
        imagesPreview
        appHighlightCodeSnippetsDirective
        [loadPicture]="loadPicture"
      ></div>
    </lib-content-toggle>
  `,
  styles: `
    :host {
      display: block;
      user-select: text;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RichTextComponent {
  private readonly pictures = inject(TextPicturesService);
  private readonly translate = inject(TranslateServiceToken);

  readonly html = input<string | null>();
  /** In pixels. With `Infinity` only a very long text is folded. */
  readonly foldedHeight = input(420);
  readonly toggle = input<'arrow-icon' | 'text'>('arrow-icon');

  protected readonly isExpanded = signal(false);
  private readonly beginning = computed(() => beginningOf(this.html() ?? ''));
  protected readonly isLong = computed(() => this.beginning() !== (this.html() ?? ''));
  private readonly shownHtml = computed(() => (this.isExpanded() ? (this.html() ?? '') : this.beginning()));

  private readonly block = viewChild.required<ElementRef<HTMLElement>>('block');
  private readonly addresses = new WeakMap<HTMLImageElement, string>();

  constructor() {
    afterRenderEffect({ write: () => this.draw(this.shownHtml()) });
  }

  /** A link within the text may lead to a folded part, which is not drawn yet. */
  protected unfoldFor(target: EventTarget | null): void {
    const [, anchor] = /^#(.+)/.exec((target as Element).closest('a')?.getAttribute('href') ?? '') ?? [];
    if (!anchor || this.isExpanded()) return;
    this.isExpanded.set(true);
    const { nativeElement: text } = this.block();
    const scroll = () => anchorIn(text, anchor)?.scrollIntoView();
    // The text is drawn by the next frame, and a slider around it grows after that.
    requestAnimationFrame(() => requestAnimationFrame(() => setTimeout(scroll)));
  }

  private draw(html: string): void {
    const fragment = richFragment(html);
    for (const image of fragment.querySelectorAll<HTMLImageElement>('img[src]')) {
      this.addresses.set(image, image.getAttribute('src')!);
      this.nameButton(image);
      void this.loadPicture(image);
    }
    this.block().nativeElement.replaceChildren(fragment);
  }

  /** Pictures can be tapped, but editors give them no name for screen readers. */
  private nameButton(image: HTMLImageElement): void {
    image.alt ||= this.translate.instant('modals.camera-preview.photo') as string;
    if (image.closest('a')) return;
    image.setAttribute('role', 'button');
    image.tabIndex = 0;
  }

  /** Loads one picture without drawing the text around it again. */
  protected readonly loadPicture = async (image: HTMLImageElement): Promise<void> => {
    image.setAttribute('aria-busy', 'true');
    image.setAttribute('src', PLACEHOLDER);
    const address = await this.pictures.find(this.addresses.get(image)!);
    image.removeAttribute('aria-busy');
    if (address) image.setAttribute('src', address);
    else image.dispatchEvent(new Event('error'));
  };
}
