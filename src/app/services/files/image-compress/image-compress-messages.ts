export interface CompressRequest {
  image: Blob;
  quality: number;
}

/** Without an image the one that was sent stays as it is. */
export interface CompressResponse {
  image?: Blob;
  error?: string;
}
