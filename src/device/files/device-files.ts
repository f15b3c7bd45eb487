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

/** A stored file whose bytes are read only when somebody asks for them. What a file input gives fits as well. */
export type DeviceFile = Pick<File, 'name' | 'size' | 'type' | 'arrayBuffer'>;

export interface DeviceDownloadOptions {
  signal?: AbortSignal;
  /** Milliseconds until the server must have answered. */
  connectTimeout?: number;
  /** Milliseconds that may pass between two pieces of the file. */
  readTimeout?: number;
  /** Bytes. Of a longer file nothing stays. */
  maxSize?: number;
  /** Where a download can't be stopped, the server has to tell a size that is small enough before it begins. */
  asksSizeFirst?: boolean;
  onProgress?: (progress: { loaded: number; total?: number }) => void;
}

/**
 * Files are named by URI ("file:///…"), with every segment percent-encoded. Every operation rejects with a
 * `DeviceFileError` when it can't be done, save where it says otherwise.
 */
@Injectable({
  providedIn: 'root',
  useFactory: () => (isPhoneShell() ? new DeviceFilesPhone() : new DeviceFilesBrowser()),
})
export abstract class DeviceFiles {
  /** Nothing when the platform has no such directory. Always ends in "/". */
  abstract directoryUri(directory: DeviceDirectory): Promise<string | undefined>;
  /** With all that is missing above it; a directory that is there stays as it is. */
  abstract createDirectory(uri: string): Promise<void>;
  /** The URIs of a directory's entries, one level deep; directories end in "/". */
  abstract list(directoryUri: string): Promise<string[]>;
  /** Never rejects: what can't be looked at is not there. */
  abstract exists(uri: string): Promise<boolean>;
  abstract stat(uri: string): Promise<DeviceFileStat>;
  /** The file as forms and queues hold it. Also takes the "content://…" addresses that a phone's chooser gives. */
  abstract file(uri: string): Promise<DeviceFile>;
  abstract read(uri: string): Promise<Blob>;
  abstract readText(uri: string): Promise<string>;
  /** Leaves the old content or the new one, never a part of either. */
  abstract write(uri: string, content: Blob | string): Promise<void>;
  /** Moves a file; one that has the new name already is replaced. */
  abstract rename(uri: string, newUri: string): Promise<void>;
  /** Removes a file, or a directory with all it holds. */
  abstract delete(uri: string): Promise<void>;
  /** Fetches an address without any of the account's headers; the file appears only when it is whole. */
  abstract download(address: string, uri: string, options?: DeviceDownloadOptions): Promise<void>;
  /** An address under which the web view shows the file. One that begins with "blob:" is the caller's to release. */
  abstract webUrl(uri: string): Promise<string>;
}
