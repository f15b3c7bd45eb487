import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  type ElementRef,
  inject,
  input,
  signal,
  viewChild,
} from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { ModalController } from '@ionic/angular/modal-controller';
import { LibPageHeaderComponent } from '../headers/lib-page-header.component';
import { LibTranslatePipe } from '../pipes/lib-translate.pipe';
import { LibSimpleButtonComponent } from '../rows/lib-simple-button.component';
import { ToastsServiceToken, TranslateServiceToken } from '../tokens';
import type { CustomParameter, CustomParameterChange } from './custom-parameter';
import type { ResizableSignaturePad } from './resizable-signature-pad';

/** Draws a signature with a finger. Closes without a result when nothing has changed. */
@Component({
  selector: 'lib-signature-custom-parameter-edit-modal',
  imports: [IonContent, IonFooter, LibPageHeaderComponent, LibSimpleButtonComponent, LibTranslatePipe],
  templateUrl: './lib-signature-custom-parameter-edit-modal.component.html',
  styleUrl: './signature-modals.css',
  host: { class: 'ion-page' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibSignatureCustomParameterEditModalComponent {
  private readonly destroyRef = inject(DestroyRef);
  private readonly modalController = inject(ModalController);
  private readonly toasts = inject(ToastsServiceToken);
  private readonly translate = inject(TranslateServiceToken);

  readonly selectedParameter = input.required<CustomParameter>();

  private readonly canvas = viewChild.required<ElementRef<HTMLCanvasElement>>('canvas');
  protected readonly pad = signal<ResizableSignaturePad | undefined>(undefined);

  /** Whether there is a signature that has not been saved. */
  get isSigned(): boolean {
    return !!this.pad()?.hasNewDrawing;
  }

  /** The canvas has no size before the modal is open. */
  async ionViewDidEnter(): Promise<void> {
    const { ResizableSignaturePad } = await import('./resizable-signature-pad');
    if (this.destroyRef.destroyed) return;
    const storedValue = this.selectedParameter().value as string | null | undefined;
    const pad = new ResizableSignaturePad(this.canvas().nativeElement, storedValue ?? null);
    this.destroyRef.onDestroy(() => pad.destroy());
    this.pad.set(pad);
  }

  protected async submit(pad: ResizableSignaturePad): Promise<void> {
    const { code, required, value: oldValue } = this.selectedParameter();
    const value = await pad.value();
    if (required && value === null) {
      const message = this.translate.instant('modals.custom-parameter.empty-parameter-restriction') as string;
      this.toasts.showErrorToast({ message });
      return;
    }
    await this.close(pad.valueChanged && value !== oldValue ? { [code]: value } : undefined);
  }

  protected async close(change?: CustomParameterChange): Promise<void> {
    await this.modalController.dismiss(change);
  }
}
