import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { LibBadgeComponent } from '../people/lib-badge.component';
import { LibBackButtonComponent } from './lib-back-button.component';
import { LibHeaderWrapperComponent } from './lib-header-wrapper.component';
import { LibPageTitleComponent } from './lib-page-title.component';

/** The back arrow and title of a page or window. Its content stands at the end, for buttons. */
@Component({
  selector: 'lib-page-header',
  imports: [
    IonButtons,
    LibBackButtonComponent,
    LibBadgeComponent,
    LibHeaderWrapperComponent,
    LibPageTitleComponent,
  ],
  // A plain `title` attribute would also be a tooltip.
  host: { '[attr.title]': 'null' },
  template: `
    <lib-header-wrapper>
      <ion-buttons slot="start"><lib-back-button data-testid="back" (click)="back.emit()" /></ion-buttons>
      @if (title(); as title) {
        <lib-page-title>
          {{ title }}
          @if (count()) {
            <lib-badge class="count-badge">{{ count() }}</lib-badge>
          }
        </lib-page-title>
      }
      <ng-content select="[besideTitle]" />
      <ion-buttons slot="end"><ng-content /></ion-buttons>
    </lib-header-wrapper>
  `,
  styles: `
    :host {
      display: block;
      flex: none;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibPageHeaderComponent {
  readonly title = input<string>();
  readonly count = input<number>();

  readonly back = output();
}
