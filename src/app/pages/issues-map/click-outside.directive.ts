import { Directive, ElementRef, inject, output } from '@angular/core';

@Directive({ selector: '[onClickOutside]', host: { '(document:click)': 'onClick($event)' } })
export class ClickOutsideDirective {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  // eslint-disable-next-line @angular-eslint/no-output-on-prefix -- the attribute and its event are one
  readonly onClickOutside = output();

  protected onClick({ target }: Event): void {
    if (!this.element.contains(target as Node)) this.onClickOutside.emit();
  }
}
