export enum UploadState {
  New = 0,
  Loading = 1,
  Done = 2,
  /** The server refused the file, and would probably refuse it again. */
  ServerError = 3,
  /** No answer came, so another try may succeed. */
  NetworkError = 4,
}

/** The state of an image's preview. Images are loaded one after another. */
export enum PreviewState {
  New = 0,
  Loading = 1,
  Done = 2,
}
