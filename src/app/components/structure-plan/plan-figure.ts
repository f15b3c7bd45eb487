import type { StructurePlanShape } from '@app/models/structure-plan';

const FIGURES = 'path, polygon, polyline, rect, circle, ellipse, line';
/** Figures inside these are not drawn themselves. */
const DEFINITIONS = 'defs, clipPath, mask, pattern, symbol';
const GEOMETRY = [
  'd',
  'points',
  'x',
  'y',
  'width',
  'height',
  'rx',
  'ry',
  'cx',
  'cy',
  'r',
  'x1',
  'y1',
  'x2',
  'y2',
];
const LOOK = ['fill', 'fill-opacity', 'fill-rule', 'stroke', 'stroke-opacity', 'stroke-width', 'opacity'];
const COLOR = /^#([\da-f]{2})([\da-f]{2})([\da-f]{2})$/i;
/** A colour may also be an address, which the browser would load. */
const HARMLESS = /^(?:[^(]*|(?:rgb|hsl)a?\([\d\s.,%/]*\))$/;

export interface PlanFigure {
  tag: string;
  attributes: Record<string, string>;
}

/** The SVG comes from outside, so only known attributes are taken from it. Returns nothing when it holds no figure. */
export function planFigure({ svg, color }: StructurePlanShape): PlanFigure | undefined {
  const figures = new DOMParser().parseFromString(svg, 'text/html').querySelectorAll(FIGURES);
  const figure = Array.from(figures).find((element) => !element.closest(DEFINITIONS));
  if (!figure) return undefined;
  const known = [
    ...GEOMETRY.map((name) => [name, figure.getAttribute(name)]),
    ...LOOK.map((name) => [name, lookOf(figure, name)]),
  ].filter(([, value]) => value && HARMLESS.test(value));
  const transform = transformOf(figure);
  return {
    tag: figure.tagName.toLowerCase(),
    attributes: {
      ...(Object.fromEntries(known) as Record<string, string>),
      ...(transform && { transform }),
      ...tint(color),
    },
  };
}

function tint(color: string): Record<string, string> {
  const digits = COLOR.exec(color)?.slice(1);
  if (!digits) return {};
  const rgb = digits.map((pair) => parseInt(pair, 16)).join(', ');
  return { fill: `rgba(${rgb}, 0.2)`, stroke: `rgb(${rgb})`, 'fill-opacity': '1', 'stroke-opacity': '1' };
}

/** A style counts before an attribute, and both before those of the groups around the figure. */
function lookOf(figure: Element | null, name: string): string | null {
  if (!figure) return null;
  const own = (figure as SVGElement).style.getPropertyValue(name) || figure.getAttribute(name);
  return own || lookOf(figure.parentElement, name);
}

/** The groups around a figure can move it too. */
function transformOf(figure: Element): string {
  const transforms: string[] = [];
  for (let element: Element | null = figure; element; element = element.parentElement)
    transforms.unshift(element.getAttribute('transform') ?? '');
  return transforms.filter(Boolean).join(' ');
}
