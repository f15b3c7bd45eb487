const PNG_CONVERSION_SIZE = 5_000_000;

export interface ImageTarget {
  type: string;
  /** JPEG has no transparency: without a background a dark drawing would be black on black. */
  background?: string;
}

export function targetOf({ type, size }: Blob): ImageTarget {
  const isConverted = type === 'image/png' && size > PNG_CONVERSION_SIZE;
  return isConverted ? { type: 'image/jpeg', background: 'white' } : { type };
}

/** Keeps the original when the new image is not smaller, unless the type had to change. */
export function betterImage(input: Blob, encoded: Blob): Blob {
  return encoded.type === input.type && encoded.size >= input.size ? input : encoded;
}
