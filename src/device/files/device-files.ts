import { Injectable } from '@angular/core';
import { isPhoneShell } from '../phone-shell';
import { DeviceFilesBrowser } from './device-files.browser';
import { DeviceFilesPhone } from './device-files.phone';

export type DeviceDirectory =
  'documents' | 'data' | 'library' | 'cache' | 'external' | 'external-cache' | 'temporary';

export interface DeviceFileStat {
  type: 'file' | 'directory';
  size: number;
}

/** A stored file. Its contents are read only when they are needed. A file from a file input fits too. */
export type DeviceFile = Pick<File, 'name' | 'size' | 'type' | 'arrayBuffer'>;

export interface DeviceDownloadOptions {
  signal?: AbortSignal;
  /** How long the server may take to answer, in milliseconds. */
  connectTimeout?: number;
  /** The longest pause between two parts of the file, in milliseconds. */
  readTimeout?: number;
  /** In bytes. A larger file is not kept. */
  maxSize?: number;
  /** For platforms that can't stop a download: the server must first say that the file is small enough. */
  asksSizeFirst?: boolean;
  onProgress?: (progress: { loaded: number; total?: number }) => void;
}

/**
 * The files of the device. They are named by addresses ("file:///…") with encoded names. Every method rejects with a
 * `DeviceFileError` when it fails, unless it says otherwise.
 */
@Injectable({
  providedIn: 'root',
  useFactory: () => (isPhoneShell() ? new DeviceFilesPhone() : new DeviceFilesBrowser()),
})
export abstract class DeviceFiles {
  /** Ends in "/". Returns nothing when the platform has no such folder. */
  abstract directoryUri(directory: DeviceDirectory): Promise<string | undefined>;
  /** Also makes the folders above it. An existing folder stays as it is. */
  abstract createDirectory(uri: string): Promise<void>;
  /** The addresses of the files and folders directly inside a folder. Those of folders end in "/". */
  abstract list(directoryUri: string): Promise<string[]>;
  /** Returns false, and doesn't reject, when the device can't tell. */
  abstract exists(uri: string): Promise<boolean>;
  abstract stat(uri: string): Promise<DeviceFileStat>;
  /** The file in the form that forms and queues use. Also for the "content://…" addresses of Android's file chooser. */
  abstract file(uri: string): Promise<DeviceFile>;
  abstract read(uri: string): Promise<Blob>;
  abstract readText(uri: string): Promise<string>;
  /** Replaces the contents completely or not at all. */
  abstract write(uri: string, content: Blob | string): Promise<void>;
  /** Moves a file and replaces any file with the new name. */
  abstract rename(uri: string, newUri: string): Promise<void>;
  /** Deletes a file, or a folder with its contents. */
  abstract delete(uri: string): Promise<void>;
  /** Downloads a file without sending any data of the account. The file appears when it is complete. */
  abstract download(address: string, uri: string, options?: DeviceDownloadOptions): Promise<void>;
  /** An address by which the web view can show the file. The caller must release one that begins with "blob:". */
  abstract webUrl(uri: string): Promise<string>;
}
