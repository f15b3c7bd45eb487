import type { StructurePlanShape } from '@app/models/structure-plan';

const FIGURES = 'path, polygon, polyline, rect, circle, ellipse, line';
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

export interface PlanFigure {
  tag: string;
  attributes: Record<string, string>;
}

/** The markup comes from outside, so a figure is made anew of what may be in it. Nothing for markup without one. */
export function planFigure({ svg, color }: StructurePlanShape): PlanFigure | undefined {
  const figure = new DOMParser().parseFromString(svg, 'text/html').querySelector(FIGURES);
  if (!figure) return undefined;
  const known = [...GEOMETRY, ...LOOK].flatMap((name) => {
    const value = figure.getAttribute(name) ?? styleOf(figure, name);
    // A colour may also be an address, which would be loaded.
    return value && !value.includes('(') ? [[name, value]] : [];
  });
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
  return { fill: `rgba(${rgb}, 0.2)`, stroke: `rgb(${rgb})` };
}

function styleOf(figure: Element, name: string): string | undefined {
  return LOOK.includes(name) ? (figure as SVGElement).style?.getPropertyValue(name) : undefined;
}

/** Groups around a figure move it too. */
function transformOf(figure: Element): string {
  const transforms: string[] = [];
  for (let element: Element | null = figure; element; element = element.parentElement)
    transforms.unshift(element.getAttribute('transform') ?? '');
  return transforms.filter(Boolean).join(' ');
}
