import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  ErrorHandler,
  inject,
  input,
  model,
  output,
  TemplateRef,
  viewChild,
} from '@angular/core';
import { IonModal } from '@ionic/angular/ion-modal';
import { closeWithScreen } from '../services/close-with-screen';
import type { LibAlertButton, LibAlertContent } from './lib-alert-button';
import { LibAlertOptionButtonComponent } from './lib-alert-option-button.component';

/**
 * An alert in a template, or made by `LibAlertController`. Its texts are never read as HTML. Its styles stand in
 * `alerts.css`.
 */
@Component({
  selector: 'lib-alert',
  imports: [IonModal, LibAlertOptionButtonComponent, NgTemplateOutlet],
  templateUrl: './lib-alert.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibAlertComponent {
  readonly isOpen = model(false);
  /** With false only the alert's own buttons close it. */
  readonly canDismiss = input(true);
  readonly cssClass = input('');
  readonly headerContent = input<LibAlertContent>();
  readonly bodyContent = input<LibAlertContent>();
  readonly footerContent = input<LibAlertContent>();
  readonly buttons = input<LibAlertButton[]>([]);

  readonly willDismiss = output();
  readonly didDismiss = output();

  private readonly errorHandler = inject(ErrorHandler);
  private readonly modal = viewChild(IonModal);
  private isHandling = false;

  constructor() {
    closeWithScreen(this.modal);
  }

  protected async onButtonClick(button: LibAlertButton): Promise<void> {
    // A second quick tap, even while the alert is closing, must not do the same again.
    if (this.isHandling || !this.isOpen()) return;
    this.isHandling = true;
    try {
      const answer = typeof button === 'string' ? undefined : await button.handler?.();
      if (answer !== false) this.isOpen.set(false);
    } catch (error) {
      this.errorHandler.handleError(error);
    } finally {
      this.isHandling = false;
    }
  }

  protected getButtonText(button: LibAlertButton): string {
    return typeof button === 'string' ? button : button.text;
  }

  protected getButtonCssClass(button: LibAlertButton): string {
    return typeof button === 'string' ? '' : [button.cssClass, button.role].filter(Boolean).join(' ');
  }

  protected isTemplate(value: unknown): value is TemplateRef<unknown> {
    return value instanceof TemplateRef;
  }

  protected onDidDismiss(): void {
    this.isOpen.set(false);
    this.didDismiss.emit();
  }
}
