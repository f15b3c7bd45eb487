import type { PhotoQuality } from '@app/services/files/file-intake-options';

export interface CameraCaptureResult {
  /** Where the capture lies in the app's files directory. */
  uri: string;
  /** Null for a film. */
  photoQuality: PhotoQuality | null;
}
