import { png } from './png';

const [WIDTH, HEIGHT] = [300, 90];

/** A quick hand: a wave that gets smaller, on white. */
export function signature(): Buffer {
  const line = Array.from(
    { length: WIDTH },
    (_, x) => HEIGHT / 2 - Math.sin(x / 11) * 34 * (1 - x / WIDTH) - x / 20,
  );
  return png(WIDTH, HEIGHT, (y) =>
    Buffer.concat(
      line.map((height, x) => {
        const isInked = x > 12 && Math.abs(height - y) < 2 + Math.abs((line[x + 1] ?? height) - height) / 2;
        return Buffer.alloc(3, isInked ? 40 : 255);
      }),
    ),
  );
}
