import type { NdefRecord, NfcTag } from '@device/nfc/device-nfc';
import { type NfcReadResult, readTag } from './nfc-read-result';

const bytes = (text: string) => Array.from(new TextEncoder().encode(text));
const record = (type: string, payload: number[], tnf = 1): NdefRecord => ({
  tnf,
  type: bytes(type),
  payload,
});
const text = (value: string) => record('T', [2, ...bytes(`en${value}`)]);
const UTF16_TEXT = record('T', [130, ...bytes('en'), 0, 65]);

describe('readTag', () => {
  it.each<[what: string, tag: NfcTag, result: NfcReadResult]>([
    ['a text', { ndefMessage: [text('Насос 7')] }, { text: 'Насос 7' }],
    [
      'a secure link',
      { ndefMessage: [record('U', [4, ...bytes('a.test/7')])] },
      { text: 'https://a.test/7' },
    ],
    [
      'the first readable record',
      { ndefMessage: [record('T', bytes('x'), 2), UTF16_TEXT, record('U', [3, 65]), text('B'), text('C')] },
      { text: 'B' },
    ],
    [
      'nothing when that one is empty',
      { ndefMessage: [record('U', [4]), text('C')] },
      { rejected: 'read-failed' },
    ],
    ['nothing without a message', { ndefMessage: null }, { rejected: 'read-failed' }],
    [
      'nothing on a foreign kind of tag',
      { ndefMessage: [UTF16_TEXT], techTypes: ['android.nfc.tech.NfcA', 'android.nfc.tech.IsoDep'] },
      { rejected: 'unsupported' },
    ],
  ])('reads %s', (_, tag, result) => {
    expect(readTag(tag)).toEqual(result);
  });
});
