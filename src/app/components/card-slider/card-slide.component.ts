import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import { LibIssueCardBodySlideHeaderComponent } from '@kit/presenters/lib-issue-card-body-slide-header.component';

/** One slide of a card, below its title. Content with the attribute `above` stands over the title. */
@Component({
  selector: 'app-card-slide',
  imports: [LibIssueCardBodySlideHeaderComponent],
  host: {
    class: 'swiper-slide',
    role: 'group',
    '[attr.aria-label]': 'title()',
    '[attr.data-slide]': 'name()',
    // The keyboard would otherwise move to a hidden slide without the slider's knowledge.
    '[inert]': '!isShown()',
  },
  template: `
    <div class="above"><ng-content select="[above]" /></div>
    @if (!isTitleHidden()) {
      <lib-issue-card-body-slide-header
        isPrimary
        [title]="title()"
        [style.--primary-title-color]="titleColor()"
        [isEditable]="isEditable()"
        (editClicked)="editClicked.emit()"
      />
    }
    <ng-content />
  `,
  styles: `
    :host {
      display: block;
      flex: none;
      position: relative;
      box-sizing: border-box;
      width: 100%;
      padding: var(--card-padding) var(--card-padding) 6px;
    }
    .above:not(:empty) {
      display: flex;
      margin-bottom: 6px;
    }
    /* Facts and fields bring their own distance from the title. */
    :host ::ng-deep app-rich-text {
      margin-top: 10px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CardSlideComponent {
  /** No two slides of a card have the same name. The slider finds a slide again by it. */
  readonly name = input.required<string>();
  readonly title = input.required<string>();
  /** For a slide whose content already names it. */
  readonly isTitleHidden = input(false, { transform: booleanAttribute });
  /** Without a value the title has the colour of all titles. */
  readonly titleColor = input<string>();
  readonly isEditable = input(false);
  readonly editClicked = output();

  /** Set only by the slider. */
  readonly isShown = signal(true);
  readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
}
