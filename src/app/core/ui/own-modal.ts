import { ElementRef, inject } from '@angular/core';

export interface OwnModal {
  dismiss(data?: unknown): void;
}

/**
 * The modal that holds a component. The framework's controller closes whichever modal is on top, so that an
 * impatient second tap would close the form below as well.
 */
export function injectOwnModal(): OwnModal {
  const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  return { dismiss: (data) => void host.closest('ion-modal')?.dismiss(data) };
}
