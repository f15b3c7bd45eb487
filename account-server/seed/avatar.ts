import { type Colour, png } from './png';

const SIZE = 96;
const SKIN: Colour = [250, 241, 232];
const BACKGROUNDS: readonly Colour[] = [
  [91, 141, 239],
  [224, 142, 69],
  [79, 163, 122],
  [176, 106, 179],
  [208, 106, 106],
  [90, 167, 181],
  [138, 143, 60],
];

/** Head and shoulders, in a format that needs no name to be recognised: phones keep previews without one. */
export function avatar(number: number): Buffer {
  const background = BACKGROUNDS[number % BACKGROUNDS.length];
  const colourAt = (x: number, y: number) => (isPerson(x, y) ? SKIN : background);
  return png(SIZE, SIZE, (y) => Buffer.from(Array.from({ length: SIZE }, (_, x) => colourAt(x, y)).flat()));
}

function isPerson(x: number, y: number): boolean {
  const isWithin = (centreY: number, radius: number) => Math.hypot(x - SIZE / 2, y - centreY) < radius;
  return isWithin(37, 17) || isWithin(SIZE, 33);
}
