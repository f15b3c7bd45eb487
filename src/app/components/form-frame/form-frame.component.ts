import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { LibPageHeaderComponent } from '@kit/headers/lib-page-header.component';
import { LibSimpleButtonComponent } from '@kit/rows/lib-simple-button.component';

/** All of a form but its fields: the way back, the title, and the button that ends it. */
@Component({
  selector: 'app-form-frame',
  imports: [IonContent, IonFooter, LibPageHeaderComponent, LibSimpleButtonComponent],
  host: { '[attr.title]': 'null' },
  template: `
    <lib-page-header [title]="title()" (back)="left.emit()" />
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
