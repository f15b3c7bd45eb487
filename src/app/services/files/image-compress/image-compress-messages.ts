export interface CompressRequest {
  image: Blob;
  quality: number;
}

/** No image means that the one sent stays as it is. */
export interface CompressResponse {
  image?: Blob;
  error?: string;
}
