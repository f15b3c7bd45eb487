import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { DotIndicatorIconComponent } from '@kit/icons/dot-indicator-icon.component';
import { TranslatePipe } from '@ngx-translate/core';

/** The client of a ticket: company, contact, or both. With the class "wrapped" each has one line. */
@Component({
  selector: 'app-client-name-presenter',
  imports: [DotIndicatorIconComponent, TranslatePipe],
  template: `
    @if (company()?.name; as name) {
      <div class="row">
        @if (company()?.categoryColor; as color) {
          <span class="category">
            <dot-indicator-icon
              [width]="companyCategoryIndicatorSize()"
              [height]="companyCategoryIndicatorSize()"
              [fill]="color"
            />
          </span>
        }
        <span class="name">{{ name }}</span>
      </div>
    }
    @if (contact()?.name; as name) {
      <div class="row">
        <span class="name">{{ name }}</span>
      </div>
    } @else if (!company()?.name) {
      {{ 'modals.client.without-company' | translate }}
    }
  `,
  styles: `
    :host {
      display: block;
      min-width: 0;
    }
    .row {
      display: flex;
      gap: 6px;
    }
    .name {
      min-width: 0;
      overflow-wrap: anywhere;
    }
    .category {
      display: flex;
      flex: none;
      align-items: center;
      height: 1lh;
      line-height: inherit;
    }
    :host(.wrapped) .name {
      overflow: hidden;
      text-overflow: ellipsis;
      white-space: nowrap;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ClientNamePresenterComponent {
  readonly company = input<{ name?: string | null; categoryColor?: string | null } | null>();
  readonly contact = input<{ name?: string | null } | null>();
  readonly companyCategoryIndicatorSize = input(8);
}
