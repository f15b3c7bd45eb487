import { holdsPixels } from '../holds-pixels';
import type { CompressRequest, CompressResponse } from './image-compress-messages';
import { betterImage, targetOf } from './image-target';

addEventListener('message', ({ data: { image, quality } }: MessageEvent<CompressRequest>) => {
  compressImage(image, { quality }).then(
    (compressed) => answer({ image: compressed === image ? undefined : compressed }),
    (error: unknown) => answer({ error: String(error) }),
  );
});

async function compressImage(image: Blob, { quality }: { quality: number }): Promise<Blob> {
  const bitmap = await createImageBitmap(image);
  try {
    const { type, background } = targetOf(image);
    const canvas = new OffscreenCanvas(bitmap.width, bitmap.height);
    const context = canvas.getContext('2d');
    if (!context) throw new Error('OffscreenCanvas 2d context is not available');
    if (!holdsPixels(context)) throw new Error('The image is too large for a canvas');
    if (background) {
      context.fillStyle = background;
      context.fillRect(0, 0, canvas.width, canvas.height);
    }
    context.drawImage(bitmap, 0, 0);
    return betterImage(image, await canvas.convertToBlob({ type, quality }));
  } finally {
    bitmap.close();
  }
}

function answer(response: CompressResponse): void {
  postMessage(response);
}
