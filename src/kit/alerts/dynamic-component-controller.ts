import {
  ApplicationRef,
  type ComponentRef,
  inject,
  type OutputRef,
  type WritableSignal,
} from '@angular/core';

/** A component that opens above the page and reports when it has closed. */
export interface DynamicComponent {
  readonly isOpen: WritableSignal<boolean>;
  readonly didDismiss: OutputRef<void>;
}

/** For a component that is shown once. After it has closed `dismiss` does nothing. */
export interface DynamicComponentHandle {
  present(): void;
  dismiss(): void;
}

/** Shows components from code instead of a template. */
export abstract class DynamicComponentController<Options> {
  protected readonly appRef = inject(ApplicationRef);

  protected abstract prepareComponent(options: Options): ComponentRef<DynamicComponent>;

  create(options: Options): DynamicComponentHandle {
    const component = this.prepareComponent(options);
    component.instance.didDismiss.subscribe(() => this.remove(component));
    return { present: () => this.present(component), dismiss: () => setOpen(component, false) };
  }

  private present(component: ComponentRef<DynamicComponent>): void {
    document.body.append(hostOf(component));
    this.appRef.attachView(component.hostView);
    setOpen(component, true);
  }

  private remove(component: ComponentRef<DynamicComponent>): void {
    component.destroy();
    hostOf(component).remove();
  }
}

function setOpen(component: ComponentRef<DynamicComponent>, isOpen: boolean): void {
  if (component.hostView.destroyed) return;
  component.instance.isOpen.set(isOpen);
  component.changeDetectorRef.detectChanges();
}

function hostOf(component: ComponentRef<DynamicComponent>): HTMLElement {
  return component.location.nativeElement as HTMLElement;
}
