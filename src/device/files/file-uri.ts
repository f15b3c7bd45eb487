import { DeviceFileError } from './device-file-error';

/** The decoded names in an address. Throws for a name that would lead to another folder ("..", "a%2Fb"). */
export function segmentsOf(uri: string): string[] {
  const path = /^file:\/\/(\/.*)$/s.exec(uri)?.[1];
  const segments = path?.split('/').filter(Boolean).map(decode);
  if (!segments || segments.some(isUnsafe))
    throw new DeviceFileError('other', `Not a file's address: ${uri}`);
  return segments;
}

export function nameOf(uri: string): string {
  return segmentsOf(uri).at(-1) ?? '';
}

/** Ends in "/". */
export function parentOf(uri: string): string {
  return uri.replace(/[^/]*\/?$/, '');
}

export function childOf(directoryUri: string, name: string, type: 'file' | 'directory'): string {
  return directoryUri.replace(/\/*$/, '/') + encodeURIComponent(name) + (type === 'directory' ? '/' : '');
}

function decode(segment: string): string {
  try {
    return decodeURIComponent(segment);
  } catch {
    return '..';
  }
}

function isUnsafe(name: string): boolean {
  return name === '.' || name === '..' || /[/\0]/.test(name);
}
