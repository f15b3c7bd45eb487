import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { LibStringPresenterComponent } from '@kit/presenters/lib-string-presenter.component';
import { TranslatePipe } from '@ngx-translate/core';

/** A link to another ticket of a series, or the reason why there is none. */
@Component({
  selector: 'app-series-link',
  imports: [LibStringPresenterComponent, RouterLink, TranslatePipe],
  template: `
    @if (issue()?.sequential_id; as number) {
      <lib-string-presenter [label]="label()" />
      <a [routerLink]="['/issues', number]">{{ number }}</a>
    } @else {
      @let reason = issue() ? 'issue-deleted' : 'first-iteration';
      <lib-string-presenter
        [label]="label()"
        [value]="'pages.issue-card.repeated-issue.' + reason | translate"
      />
    }
  `,
  styles: `
    a {
      display: inline-block;
      min-width: var(--tap-target);
      padding: 4px 0;
      color: var(--TEXT_ACCENT_ON_LIGHT);
      text-decoration: none;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SeriesLinkComponent {
  readonly label = input.required<string>();
  /** A reference without a number means that the ticket was deleted. */
  readonly issue = input<{ sequential_id?: number } | null>();
}
