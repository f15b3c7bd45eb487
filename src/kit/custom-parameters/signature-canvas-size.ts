export interface Size {
  width: number;
  height: number;
}

/** The proportion that a signature keeps on every screen, not its size. */
const TARGET_WIDTH = 560;
const TARGET_HEIGHT = 300;

/** In whole pixels, since a canvas has no others. */
export function signatureCanvasSize(available: Size, isLandscape: boolean): Size {
  const byWidth = {
    width: Math.floor(available.width),
    height: Math.floor((available.width * TARGET_HEIGHT) / TARGET_WIDTH),
  };
  if (!isLandscape) return byWidth;

  const width = Math.floor((available.height * TARGET_WIDTH) / TARGET_HEIGHT);
  return width > available.width ? byWidth : { width, height: Math.floor(available.height) };
}
