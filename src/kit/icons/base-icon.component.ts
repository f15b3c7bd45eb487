import {
  Directive,
  ElementRef,
  inject,
  Input,
  numberAttribute,
  type OnChanges,
  type OnInit,
} from '@angular/core';

/** Read once each: a list shows the same few drawings hundreds of times. */
const DRAWN = new Map<string, DocumentFragment>();

function read(drawing: string): DocumentFragment {
  const template = document.createElement('template');
  template.innerHTML = drawing;
  return template.content;
}

function draw(drawing: string): DocumentFragment {
  // Ids must differ from place to place, so such a drawing is used once and not kept.
  if (drawing.includes(' id="')) return document.importNode(read(drawing), true);
  let drawn = DRAWN.get(drawing);
  if (!drawn) DRAWN.set(drawing, (drawn = read(drawing)));
  return document.importNode(drawn, true);
}

/**
 * An icon is its drawing, an SVG text, and nothing else. The inputs are plain properties, since icons are also
 * created by class and sized before they are drawn.
 */
@Directive({ host: { class: 'kit-icon' } })
export abstract class BaseIconComponent implements OnInit, OnChanges {
  @Input({ transform: numberAttribute }) width = 12;
  @Input({ transform: numberAttribute }) height = 12;
  @Input() fill = 'currentColor';

  protected abstract readonly drawing: string;

  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  ngOnInit(): void {
    this.host.replaceChildren(draw(this.drawing));
    this.paint();
  }

  ngOnChanges(): void {
    this.paint();
  }

  private paint(): void {
    const svg = this.host.firstElementChild;
    svg?.setAttribute('width', String(this.width));
    svg?.setAttribute('height', String(this.height));
    svg?.setAttribute('fill', this.fill);
    // Drawings made of lines are painted with the current colour.
    svg?.setAttribute('color', this.fill);
    svg?.setAttribute('aria-hidden', 'true');
  }
}
