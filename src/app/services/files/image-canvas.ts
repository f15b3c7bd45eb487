import { holdsPixels } from './holds-pixels';

const SHRINKING = 0.8;

/**
 * Draws a photo upright on a canvas. Up to iOS 17 an iPhone can take photos larger than a canvas may be; these are made
 * smaller.
 */
export async function canvasWithImage(photo: Blob, background?: string): Promise<HTMLCanvasElement> {
  const image = await loadImage(photo);
  const canvas = document.createElement('canvas');
  const context = context2d(canvas);
  let { naturalWidth: width, naturalHeight: height } = image;
  Object.assign(canvas, { width, height });
  while (width > 1 && !holdsPixels(context)) {
    [width, height] = [Math.round(width * SHRINKING), Math.round(height * SHRINKING)];
    Object.assign(canvas, { width, height });
  }
  if (background) {
    context.fillStyle = background;
    context.fillRect(0, 0, canvas.width, canvas.height);
  }
  context.drawImage(image, 0, 0, width, height);
  return canvas;
}

export function context2d(canvas: HTMLCanvasElement): CanvasRenderingContext2D {
  const context = canvas.getContext('2d');
  if (!context) throw new Error('Canvas 2d context is not available');
  return context;
}

export function encodedImage(canvas: HTMLCanvasElement, type: string, quality: number): Promise<Blob> {
  return new Promise((resolve, reject) => {
    const take = (image: Blob | null) => {
      // Frees the memory at once. Otherwise an iPhone has none left after a few photos.
      canvas.width = canvas.height = 0;
      if (image) resolve(image);
      else reject(new Error('The image could not be encoded'));
    };
    canvas.toBlob(take, type, quality);
  });
}

async function loadImage(photo: Blob): Promise<HTMLImageElement> {
  const image = new Image();
  image.src = URL.createObjectURL(photo);
  try {
    await image.decode();
    return image;
  } finally {
    URL.revokeObjectURL(image.src);
  }
}
