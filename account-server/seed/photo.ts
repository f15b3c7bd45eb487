import { type Colour, png } from './png';

const WIDTH = 360;
const HEIGHT = 480;

interface Shape {
  left: number;
  top: number;
  right: number;
  bottom: number;
  colour: Colour;
}

const WALLS: readonly Colour[] = [
  [196, 188, 174],
  [168, 182, 190],
  [203, 199, 196],
  [150, 160, 150],
];

const photos = new Map<number, Buffer>();

/** A picture such as an agent takes: a piece of equipment in front of a wall. Small, and drawn on the spot. */
export function photo(number: number): Buffer {
  const known = photos.get(number) ?? draw(number);
  photos.set(number, known);
  return known;
}

function draw(number: number): Buffer {
  const shift = (number * 37) % 60;
  const shapes: Shape[] = [
    { left: 0, top: 0, right: WIDTH, bottom: 400, colour: WALLS[number % WALLS.length] },
    { left: 0, top: 400, right: WIDTH, bottom: HEIGHT, colour: [92, 86, 80] },
    { left: 60 + shift, top: 90, right: 250 + shift, bottom: 430, colour: [214, 218, 222] },
    { left: 78 + shift, top: 112, right: 232 + shift, bottom: 190, colour: [58, 66, 76] },
    { left: 88 + shift, top: 126, right: 150 + shift, bottom: 152, colour: [120, 214, 160] },
    { left: 200 + shift, top: 130, right: 216 + shift, bottom: 146, colour: [222, 82, 70] },
    { left: 84 + shift, top: 214, right: 226 + shift, bottom: 404, colour: [188, 194, 200] },
  ];
  return png(WIDTH, HEIGHT, (y) => row(shapes, y));
}

/** One line of pixels. It gets darker towards the floor. */
function row(shapes: Shape[], y: number): Buffer {
  const pixels = Buffer.alloc(WIDTH * 3);
  for (const { left, top, right, bottom, colour } of shapes) {
    if (y < top || y >= bottom) continue;
    const lit = Buffer.from(colour.map((part) => part * (1 - y / 1200)));
    pixels.fill(lit, left * 3, right * 3);
  }
  return pixels;
}
