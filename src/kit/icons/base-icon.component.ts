import {
  Directive,
  ElementRef,
  inject,
  Input,
  numberAttribute,
  type OnChanges,
  type OnInit,
} from '@angular/core';

type Look = Pick<BaseIconComponent, 'width' | 'height' | 'fill'>;

/** Parsed drawings, since a list shows the same icons hundreds of times. */
const DRAWN = new Map<string, DocumentFragment>();

function draw(drawing: string, { width, height, fill }: Look): DocumentFragment {
  const template = document.createElement('template');
  template.innerHTML = drawing.replaceAll(/>\s+</g, '><');
  const svg = template.content.firstElementChild;
  svg?.setAttribute('width', String(width));
  svg?.setAttribute('height', String(height));
  svg?.setAttribute('fill', fill);
  // Drawings made of lines use the current colour.
  svg?.setAttribute('color', fill);
  svg?.setAttribute('aria-hidden', 'true');
  return template.content;
}

function drawn(drawing: string, look: Look): DocumentFragment {
  // The same id must not stand twice in the document, so a drawing with ids is parsed each time.
  if (drawing.includes(' id="')) return document.importNode(draw(drawing, look), true);
  const key = `${look.width} ${look.height} ${look.fill} ${drawing}`;
  let icon = DRAWN.get(key);
  if (!icon) DRAWN.set(key, (icon = draw(drawing, look)));
  return document.importNode(icon, true);
}

/** An icon is a subclass with an SVG text. The inputs are plain properties, since icons are also created by code. */
@Directive({ host: { class: 'kit-icon' } })
export abstract class BaseIconComponent implements OnInit, OnChanges {
  @Input({ transform: numberAttribute }) width = 12;
  @Input({ transform: numberAttribute }) height = 12;
  @Input() fill = 'currentColor';

  protected abstract readonly drawing: string;

  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  ngOnInit(): void {
    this.host.replaceChildren(drawn(this.drawing, this));
  }

  ngOnChanges(): void {
    if (this.host.firstElementChild) this.ngOnInit();
  }
}
