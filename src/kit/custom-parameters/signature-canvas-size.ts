export interface Size {
  width: number;
  height: number;
}

/** Only the proportion of width and height counts: it is the same on every screen. */
const TARGET_WIDTH = 560;
const TARGET_HEIGHT = 300;

/** In whole pixels. */
export function signatureCanvasSize(available: Size, isLandscape: boolean): Size {
  const byWidth = {
    width: Math.floor(available.width),
    height: Math.floor((available.width * TARGET_HEIGHT) / TARGET_WIDTH),
  };
  if (!isLandscape) return byWidth;

  const width = Math.floor((available.height * TARGET_WIDTH) / TARGET_HEIGHT);
  return width > available.width ? byWidth : { width, height: Math.floor(available.height) };
}
