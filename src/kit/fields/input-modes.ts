interface InputMode {
  type: 'text' | 'password';
  keyboard?: 'decimal' | 'numeric' | 'email' | 'url' | 'tel';
}

/*
 * The numeric modes use no number element: it hides "1," and "1,5" from the script and answers an empty text
 * instead, so that feeding the value back would wipe out what the agent is typing.
 */
const INPUT_MODES: Record<string, InputMode | undefined> = {
  number: { type: 'text', keyboard: 'decimal' },
  'numeric-pad': { type: 'text', keyboard: 'numeric' },
  'decimal-pad': { type: 'text', keyboard: 'decimal' },
  // With all keys: a phone's number pad may lack the minus.
  signed: { type: 'text' },
  password: { type: 'password' },
  email: { type: 'text', keyboard: 'email' },
  url: { type: 'text', keyboard: 'url' },
  tel: { type: 'text', keyboard: 'tel' },
};

export const NUMERIC_INPUT_MODES = ['number', 'numeric-pad', 'decimal-pad', 'signed'];

export function inputModeOf(mode: string | undefined): InputMode {
  return (mode && INPUT_MODES[mode]) || { type: 'text' };
}

const MINUS_SIGNS = /[\u2010-\u2015\u2212]/g;
const WITH_EXPONENT = /^-?\d+(\.\d+)?e[+-]?\d{1,2}$/i;
const PLAIN = new Intl.NumberFormat('en', { useGrouping: false, maximumFractionDigits: 20 });

const BEFORE_NUMBER = /^[^\d.-]+/;
const FROM_LETTER_ON = /\p{L}.*$/su;

/** What a numeric mode keeps of a typed or pasted text: "1 250,5 m3" becomes "1250.5". */
export function numberText(text: string): string {
  const number = text.trim().replaceAll(',', '.').replace(MINUS_SIGNS, '-');
  if (WITH_EXPONENT.test(number)) return PLAIN.format(Number(number));
  return number
    .replace(BEFORE_NUMBER, '')
    .replace(FROM_LETTER_ON, '')
    .replace(/[^\d.-]/g, '');
}

/** With the decimal sign that numbers have on cards and in lists. */
export function shownNumber(text: string): string {
  const [, decimalSign] = (0.5).toLocaleString();
  return text.replaceAll('.', decimalSign);
}
