import type { NdefRecord, NfcTag } from '@device/nfc/device-nfc';

/** "unsupported" for a kind of tag that the app can't read. */
export type NfcRejectReason = 'unsupported' | 'read-failed';

export type NfcReadResult = { text: string } | { rejected: NfcRejectReason };

const WELL_KNOWN_TYPE = 1;
const TEXT_RECORD = 'T'.charCodeAt(0);
const URI_RECORD = 'U'.charCodeAt(0);
/** This number stands for "https://" at the beginning of a stored link. */
const HTTPS_PREFIX = 4;
const UTF16_FLAG = 128;
const LANGUAGE_LENGTH = 63;
const UNREADABLE_TECHNOLOGIES = ['android.nfc.tech.IsoDep', 'android.nfc.tech.MifareClassic'];

/** Returns the first text or secure link on a tag. */
export function readTag({ ndefMessage, techTypes }: NfcTag): NfcReadResult {
  const record = ndefMessage?.find((candidate) => isText(candidate) || isSecureLink(candidate));
  if (!record) {
    const isUnsupported = techTypes?.some((technology) => UNREADABLE_TECHNOLOGIES.includes(technology));
    return { rejected: isUnsupported ? 'unsupported' : 'read-failed' };
  }
  const text = isText(record) ? textOf(record) : linkOf(record);
  return text ? { text } : { rejected: 'read-failed' };
}

function isText({ tnf, type, payload }: NdefRecord): boolean {
  return tnf === WELL_KNOWN_TYPE && type[0] === TEXT_RECORD && (payload[0] & UTF16_FLAG) === 0;
}

function isSecureLink({ tnf, type, payload }: NdefRecord): boolean {
  return tnf === WELL_KNOWN_TYPE && type[0] === URI_RECORD && payload[0] === HTTPS_PREFIX;
}

function textOf({ payload }: NdefRecord): string {
  return decode(payload.slice(1 + (payload[0] & LANGUAGE_LENGTH)));
}

function linkOf({ payload }: NdefRecord): string {
  const address = decode(payload.slice(1));
  return address && `https://${address}`;
}

function decode(bytes: number[]): string {
  return new TextDecoder().decode(Uint8Array.from(bytes));
}
