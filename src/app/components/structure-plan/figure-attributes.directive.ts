import { Directive, effect, ElementRef, inject, input } from '@angular/core';
import type { PlanFigure } from './plan-figure';

const SVG = 'http://www.w3.org/2000/svg';

/** Draws a figure of the plan. */
@Directive({ selector: 'g[planFigure]' })
export class FigureAttributesDirective {
  readonly planFigure = input.required<PlanFigure>();

  constructor() {
    const group = inject<ElementRef<SVGGElement>>(ElementRef).nativeElement;
    effect(() => {
      const { tag, attributes } = this.planFigure();
      const figure = document.createElementNS(SVG, tag);
      Object.entries(attributes).forEach(([name, value]) => figure.setAttribute(name, value));
      group.replaceChildren(figure);
    });
  }
}
