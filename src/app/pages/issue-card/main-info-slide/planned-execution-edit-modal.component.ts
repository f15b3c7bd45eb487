import { ChangeDetectionStrategy, Component, computed, inject, input, linkedSignal } from '@angular/core';
import { injectOwnModal } from '@app/core/ui/own-modal';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { LibTimeInputComponent } from '@kit/fields/lib-time-input.component';
import { LibBackButtonComponent } from '@kit/headers/lib-back-button.component';
import { LibHeaderWrapperComponent } from '@kit/headers/lib-header-wrapper.component';
import { LibPageTitleComponent } from '@kit/headers/lib-page-title.component';
import { LibSimpleButtonComponent } from '@kit/rows/lib-simple-button.component';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { isPlausible, parseHours, presentHours } from './planned-execution';

/** Closes with the time as a text for the server, which is empty when there is none. */
@Component({
  selector: 'planned-execution-edit-modal',
  imports: [
    IonButtons,
    IonContent,
    IonFooter,
    LibBackButtonComponent,
    LibHeaderWrapperComponent,
    LibPageTitleComponent,
    LibSimpleButtonComponent,
    LibTimeInputComponent,
    TranslatePipe,
  ],
  template: `
    <lib-header-wrapper>
      <ion-buttons slot="start"><lib-back-button (click)="dismiss()" /></ion-buttons>
      <lib-page-title>{{ 'pages.issue-card.planned-execution-in-hours' | translate }}</lib-page-title>
    </lib-header-wrapper>
    <ion-content>
      <div class="form">
        <lib-time-input [value]="timeValue()" [error]="error()" (valueChange)="timeValue.set($event)" />
      </div>
    </ion-content>
    <ion-footer class="button-bar">
      <lib-simple-button data-testid="save" (click)="submit()">{{
        'button.save' | translate
      }}</lib-simple-button>
    </ion-footer>
  `,
  styleUrl: '../../../modals/form-page.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PlannedExecutionEditModalComponent {
  private readonly ownModal = injectOwnModal();
  private readonly translate = inject(TranslateService);

  /** Hours. */
  readonly initialValue = input<number | null>();

  protected readonly timeValue = linkedSignal(() => parseHours(this.initialValue()));
  protected readonly error = computed(() =>
    isPlausible(this.timeValue()) ? '' : (this.translate.instant('validations.wrong-parameter') as string),
  );

  protected submit(): void {
    if (!this.error()) this.ownModal.dismiss(presentHours(this.timeValue()));
  }

  protected dismiss(): void {
    this.ownModal.dismiss();
  }
}
