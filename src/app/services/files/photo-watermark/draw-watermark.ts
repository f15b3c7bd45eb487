import { canvasWithImage, context2d, encodedImage } from '../image-canvas';

const FONT_RATIO = 0.034;
const LINE_HEIGHT_RATIO = 1.35;
const TEXT_WIDTH_RATIO = 2 / 3;
const STROKE_WIDTH_RATIO = 0.04;
const SHADOW_BLUR_RATIO = 0.15;
const WHITE = '#FFFFFF';
const BLACK = '#000000';

/** Draws the lines into the bottom left corner. All sizes depend on the size of the photo. */
export async function drawWatermark(photo: Blob, lines: string[]): Promise<Blob> {
  const canvas = await canvasWithImage(photo);
  const fontSize = Math.min(canvas.width, canvas.height) * FONT_RATIO;
  const font = `600 ${fontSize}px Montserrat, sans-serif`;
  // Without the font the phone's own is used.
  await document.fonts.load(font, lines.join('')).catch(() => []);

  const context = context2d(canvas);
  Object.assign(context, {
    font,
    textBaseline: 'bottom',
    fillStyle: WHITE,
    strokeStyle: BLACK,
    shadowColor: BLACK,
    lineJoin: 'round',
    lineWidth: Math.max(1, fontSize * STROKE_WIDTH_RATIO),
  });
  const fits = (text: string) => context.measureText(text).width <= canvas.width * TEXT_WIDTH_RATIO;
  lines
    .flatMap((line) => wrapped(line, fits))
    .reverse()
    .forEach((line, index) => {
      const bottom = canvas.height - fontSize - index * fontSize * LINE_HEIGHT_RATIO;
      context.shadowBlur = fontSize * SHADOW_BLUR_RATIO;
      context.strokeText(line, fontSize, bottom);
      context.shadowBlur = 0;
      context.fillText(line, fontSize, bottom);
    });
  return encodedImage(canvas, 'image/jpeg', 1);
}

/** Breaks lines at spaces. A word that is too long stands on a line of its own. */
export function wrapped(text: string, fits: (text: string) => boolean): string[] {
  const lines: string[] = [];
  for (const word of text.split(' ')) {
    const last = lines.at(-1);
    if (last !== undefined && fits(`${last} ${word}`)) lines[lines.length - 1] = `${last} ${word}`;
    else lines.push(word);
  }
  return lines;
}
