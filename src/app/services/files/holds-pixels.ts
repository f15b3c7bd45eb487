/** Whether the canvas works: one that is too large for the web view stays black. */
export function holdsPixels(context: CanvasRenderingContext2D | OffscreenCanvasRenderingContext2D): boolean {
  try {
    context.fillRect(0, 0, 1, 1);
    const isHeld = context.getImageData(0, 0, 1, 1).data[3] > 0;
    context.clearRect(0, 0, 1, 1);
    return isHeld;
  } catch {
    return false;
  }
}
