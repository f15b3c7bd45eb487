import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  contentChild,
  input,
  output,
  TemplateRef,
  viewChild,
} from '@angular/core';
import { IonModal } from '@ionic/angular/ion-modal';
import { closeWithScreen } from '../services/close-with-screen';

/**
 * A modal in a template, opened by `isOpen`. Content in an `<ng-template>` is made when the modal opens, other content
 * together with the page.
 */
@Component({
  selector: 'lib-inline-modal',
  imports: [IonModal, NgTemplateOutlet],
  template: `
    <ion-modal
      [class]="modalClass()"
      [isOpen]="isOpen()"
      [initialBreakpoint]="initialBreakpoint()"
      [breakpoints]="breakpoints()"
      [handle]="handle()"
      [canDismiss]="canDismiss()"
      (willPresent)="willPresent.emit()"
      (didPresent)="didPresent.emit()"
      (willDismiss)="willDismiss.emit()"
      (didDismiss)="didDismiss.emit()"
    >
      <ng-template>
        @if (content(); as content) {
          <ng-container [ngTemplateOutlet]="content" />
        } @else {
          <ng-content />
        }
      </ng-template>
    </ion-modal>
  `,
  styles: `
    /* The framework spreads the content over the modal's height, but rows without a scrolling page start at the top. */
    ion-modal ::ng-deep > .ion-page {
      justify-content: flex-start;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibInlineModalComponent {
  readonly isOpen = input(false);
  readonly modalClass = input('');
  readonly initialBreakpoint = input<number>();
  readonly breakpoints = input<number[]>();
  readonly canDismiss = input(true);
  readonly handle = input<boolean>();

  readonly willPresent = output();
  readonly didPresent = output();
  readonly willDismiss = output();
  readonly didDismiss = output();

  protected readonly content = contentChild(TemplateRef, { descendants: false });
  private readonly modal = viewChild.required(IonModal);

  constructor() {
    closeWithScreen(this.modal);
  }
}
