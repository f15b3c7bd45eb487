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

/** One side of a record, below its title. What has the attribute `above` stands over the title. */
@Component({
  selector: 'app-card-slide',
  imports: [LibIssueCardBodySlideHeaderComponent],
  host: {
    class: 'swiper-slide',
    role: 'group',
    '[attr.aria-label]': 'title()',
    '[attr.data-slide]': 'name()',
    // The keyboard would draw a slide into view that the slider doesn't know of.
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
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CardSlideComponent {
  /** Its own among the slides of the card: by it the slider finds the slide again. */
  readonly name = input.required<string>();
  readonly title = input.required<string>();
  /** What the slide shows names it already. */
  readonly isTitleHidden = input(false, { transform: booleanAttribute });
  /** Left out, the title has the colour of all titles. */
  readonly titleColor = input<string>();
  readonly isEditable = input(false);
  readonly editClicked = output();

  /** Set by the slider alone. */
  readonly isShown = signal(true);
  readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
}
