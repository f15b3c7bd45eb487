import { ChangeDetectionStrategy, Component, input, linkedSignal, signal } from '@angular/core';
import { InfoSheetComponent } from '@app/components/info-sheet/info-sheet.component';
import { injectOwnModal } from '@app/core/ui/own-modal';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { LibInputFieldComponent } from '@kit/fields/lib-input-field.component';
import { LibHeaderButtonComponent } from '@kit/headers/lib-header-button.component';
import { LibPageHeaderComponent } from '@kit/headers/lib-page-header.component';
import { InfoCircleIconComponent } from '@kit/icons/info-circle-icon.component';
import { LibSimpleButtonComponent } from '@kit/rows/lib-simple-button.component';
import { TranslatePipe } from '@ngx-translate/core';

/** Edits the text of a filter. It closes with the text, or with no value when the agent went back. */
@Component({
  selector: 'app-string-filter-modal',
  imports: [
    InfoCircleIconComponent,
    InfoSheetComponent,
    IonContent,
    IonFooter,
    LibHeaderButtonComponent,
    LibInputFieldComponent,
    LibPageHeaderComponent,
    LibSimpleButtonComponent,
    TranslatePipe,
  ],
  host: { class: 'ion-page' },
  template: `
    <lib-page-header [title]="name()" (back)="ownModal.dismiss()">
      <lib-header-button
        [attr.aria-label]="'modals.filters.string-value-info.title' | translate"
        (click)="isInfoOpen.set(true)"
      >
        <info-circle-icon width="24" height="24" />
      </lib-header-button>
    </lib-page-header>
    <ion-content>
      <div class="form">
        <lib-input-field
          autofocus
          enterKeyHint="done"
          [title]="name()"
          [value]="text()"
          (keyboardSubmit)="apply()"
          (valueChange)="text.set($event)"
        />
      </div>
    </ion-content>
    <ion-footer class="button-bar">
      <lib-simple-button data-testid="apply" (click)="apply()">{{
        'button.apply' | translate
      }}</lib-simple-button>
    </ion-footer>
    <app-info-sheet
      [title]="'modals.filters.string-value-info.title' | translate"
      [text]="'modals.filters.string-value-info.content' | translate"
      [(isOpen)]="isInfoOpen"
    />
  `,
  styleUrl: '../form-page.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StringFilterModal {
  protected readonly ownModal = injectOwnModal();

  readonly name = input('');
  readonly value = input('');

  protected readonly text = linkedSignal(() => this.value());
  protected readonly isInfoOpen = signal(false);

  protected apply(): void {
    this.ownModal.dismiss(this.text().trim());
  }
}
