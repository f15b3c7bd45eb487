/** A file from a file input, or a file of the phone whose contents are read only when needed. */
export type PickedFile = Pick<File, 'name' | 'size' | 'type' | 'arrayBuffer'>;

/** A file that is ready to be uploaded, in the form that forms, queues and galleries use. */
export interface FileInfo {
  name: string;
  /** In bytes, after compression. */
  size: number;
  type: string;
  isTooBig: boolean;
  /** The compressed data; null when the file is uploaded as it is. */
  optimizedBlob: Blob | null;
  localURL?: string;
  previewUrl: string;
  thumbPreviewUrl?: string;
  fileInstance: PickedFile | null;
  /** The id of the temporary attachment, once the file is on the server. */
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
