const READABLE = 4.5;

/**
 * Returns the text colour that reads better on the background, or `first` if the background is unknown. On some colours
 * only pure black is readable.
 */
export function readableColor(background: string, first: string, second: string): string {
  const better = contrast(background, second) > contrast(background, first) ? second : first;
  return contrast(background, better) < READABLE ? '#000000' : better;
}

/** The contrast from 1 to 21, as defined by the accessibility guidelines. */
function contrast(one: string, other: string): number {
  const [darker, lighter] = [luminance(one), luminance(other)].sort((a, b) => a - b);
  return (lighter + 0.05) / (darker + 0.05);
}

function luminance(color: string): number {
  const [red, green, blue] = channels(color).map((channel) => {
    const share = channel / 255;
    return share <= 0.04045 ? share / 12.92 : ((share + 0.055) / 1.055) ** 2.4;
  });
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
}

/** Reads "#fc0", "#ffcc00" and "rgb(255, 204, 0)". */
function channels(color: string): number[] {
  const hex = /^#([\da-f]{3,8})$/i.exec(color.trim())?.[1];
  if (!hex) return (color.match(/\d+/g) ?? []).slice(0, 3).map(Number);
  const digits = hex.length < 6 ? [...hex].map((digit) => digit + digit).join('') : hex;
  return [0, 2, 4].map((start) => parseInt(digits.slice(start, start + 2), 16));
}
