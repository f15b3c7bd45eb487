import { Injectable } from '@angular/core';
import { isPhoneShell } from '../phone-shell';
import { DeviceFilesBrowser } from './device-files.browser';
import { DeviceFilesPhone } from './device-files.phone';

export type DeviceDirectory =
  'documents' | 'data' | 'library' | 'cache' | 'external' | 'external-cache' | 'temporary';

export interface DeviceFileStat {
  type: 'file' | 'directory';
  size: number;
  modifiedAt: number;
}

export interface DeviceDownloadOptions {
  signal?: AbortSignal;
  connectTimeout?: number;
  readTimeout?: number;
  onProgress?: (progress: { loaded: number; total?: number }) => void;
}

/**
 * Files are named by URI ("file:///…") with every segment percent-encoded. Every operation rejects with a
 * `DeviceFileError` when it can't be done, save where it says otherwise.
 */
@Injectable({
  providedIn: 'root',
  useFactory: () => (isPhoneShell() ? new DeviceFilesPhone() : new DeviceFilesBrowser()),
})
export abstract class DeviceFiles {
  /** Nothing when the platform has no such directory. Always ends in "/". */
  abstract directoryUri(directory: DeviceDirectory): Promise<string | undefined>;
  abstract createDirectory(uri: string): Promise<void>;
  /** The URIs of a directory's entries, one level deep; directories end in "/". */
  abstract list(directoryUri: string): Promise<string[]>;
  abstract exists(uri: string): Promise<boolean>;
  abstract stat(uri: string): Promise<DeviceFileStat>;
  abstract read(uri: string): Promise<Blob>;
  abstract readText(uri: string): Promise<string>;
  /** Leaves the old content or the new one, never a part of either. */
  abstract write(uri: string, content: Blob | string): Promise<void>;
  /** Replaces what stands under the new name. */
  abstract rename(uri: string, newUri: string): Promise<void>;
  /** Removes a file, or a directory with all it holds. */
  abstract delete(uri: string): Promise<void>;
  /** Fetches an address without any of the account's headers; the file appears only when it is whole. */
  abstract download(address: string, uri: string, options?: DeviceDownloadOptions): Promise<void>;
  /** An address under which the web view shows the file. */
  abstract webUrl(uri: string): Promise<string>;
}
