interface InputMode {
  type: 'text' | 'password';
  keyboard?: 'decimal' | 'numeric' | 'email' | 'url' | 'tel';
}

/*
 * Numbers use a text element: for "1," and "1,5" a number element would return an empty text, and the typed text would
 * be lost.
 */
const INPUT_MODES: Record<string, InputMode | undefined> = {
  number: { type: 'text', keyboard: 'decimal' },
  'numeric-pad': { type: 'text', keyboard: 'numeric' },
  'decimal-pad': { type: 'text', keyboard: 'decimal' },
  // The whole keyboard, since the number keyboard may lack the minus.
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

/** Keeps the number in a typed or pasted text: "1 250,5 m3" becomes "1250.5". */
export function numberText(text: string): string {
  const number = text.trim().replaceAll(',', '.').replace(MINUS_SIGNS, '-');
  if (WITH_EXPONENT.test(number)) return PLAIN.format(Number(number));
  return number
    .replace(BEFORE_NUMBER, '')
    .replace(FROM_LETTER_ON, '')
    .replace(/[^\d.-]/g, '');
}

/** Uses the same decimal sign as cards and lists. */
export function shownNumber(text: string): string {
  const [, decimalSign] = (0.5).toLocaleString();
  return text.replaceAll('.', decimalSign);
}
