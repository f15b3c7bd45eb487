export enum UploadState {
  New = 0,
  Loading = 1,
  Done = 2,
  /** Refused: sending the same file again may well be refused again. */
  ServerError = 3,
  /** Never got an answer, so it is worth another try. */
  NetworkError = 4,
}

/** Images are shown one after another; this is an image's place in that order. */
export enum PreviewState {
  New = 0,
  Loading = 1,
  Done = 2,
}
