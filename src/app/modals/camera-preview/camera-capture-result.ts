import type { PhotoQuality } from '@app/services/files/file-intake-options';

export interface CameraCaptureResult {
  /** The file's address in the app's folder. */
  uri: string;
  /** Null for a video. */
  photoQuality: PhotoQuality | null;
}
