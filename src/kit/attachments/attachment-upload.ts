/** What a file input gives, or a file of the phone that is read only when somebody asks for its bytes. */
export type PickedFile = Pick<File, 'name' | 'size' | 'type' | 'arrayBuffer'>;

/** One prepared local file, as every form, queue and gallery knows it. */
export interface FileInfo {
  name: string;
  /** Bytes after stamping and compression. */
  size: number;
  type: string;
  isTooBig: boolean;
  /** The processed data; null when the file goes up as it was picked. */
  optimizedBlob: Blob | null;
  localURL?: string;
  previewUrl: string;
  thumbPreviewUrl?: string;
  fileInstance: PickedFile | null;
  /** The temporary attachment on the server, once there is one. */
  id?: number;
}

export interface AttachmentUpload {
  fileInfo: FileInfo;
  description?: string;
  is_public?: boolean;
  usagePurpose?: string;
}

export interface UploadProgress {
  loaded: number;
  total?: number;
}

export interface AttachmentUploadOptions {
  signal?: AbortSignal;
  onUploadProgress?: (progress: UploadProgress) => void;
}
