const PNG_CONVERSION_SIZE = 5_000_000;

export interface ImageTarget {
  type: string;
  /** A JPEG has no transparency: a dark drawing on a clear ground would vanish on black. */
  background?: string;
}

export function targetOf({ type, size }: Blob): ImageTarget {
  const isConverted = type === 'image/png' && size > PNG_CONVERSION_SIZE;
  return isConverted ? { type: 'image/jpeg', background: 'white' } : { type };
}

/** An image that didn't get smaller stays what it was, unless it had to change its type. */
export function betterImage(input: Blob, encoded: Blob): Blob {
  return encoded.type === input.type && encoded.size >= input.size ? input : encoded;
}
