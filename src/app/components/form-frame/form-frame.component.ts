import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { LibBackButtonComponent } from '@kit/headers/lib-back-button.component';
import { LibHeaderWrapperComponent } from '@kit/headers/lib-header-wrapper.component';
import { LibPageTitleComponent } from '@kit/headers/lib-page-title.component';
import { LibSimpleButtonComponent } from '@kit/rows/lib-simple-button.component';

/** All of a form but its fields: the way back, the title, and the button that ends it. */
@Component({
  selector: 'app-form-frame',
  imports: [
    IonButtons,
    IonContent,
    IonFooter,
    IonHeader,
    LibBackButtonComponent,
    LibHeaderWrapperComponent,
    LibPageTitleComponent,
    LibSimpleButtonComponent,
  ],
  host: { '[attr.title]': 'null' },
  template: `
    <ion-header class="ion-no-border">
      <lib-header-wrapper>
        <ion-buttons slot="start"><lib-back-button data-testid="back" (click)="left.emit()" /></ion-buttons>
        <lib-page-title>{{ title() }}</lib-page-title>
      </lib-header-wrapper>
    </ion-header>
    <ion-content>
      <div class="form"><ng-content /></div>
    </ion-content>
    <ion-footer class="button-bar">
      <ng-content select="[otherButton]" />
      <lib-simple-button [attr.data-testid]="actionTestId()" (click)="done.emit()">{{
        action()
      }}</lib-simple-button>
    </ion-footer>
  `,
  styleUrl: './form-frame.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FormFrameComponent {
  readonly title = input.required<string | undefined>();
  /** What the button at the end says. */
  readonly action = input.required<string>();
  readonly actionTestId = input('submit');

  readonly done = output();
  /** The agent went back. */
  readonly left = output();
}
