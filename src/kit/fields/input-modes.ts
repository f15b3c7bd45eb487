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
  password: { type: 'password' },
  email: { type: 'text', keyboard: 'email' },
  url: { type: 'text', keyboard: 'url' },
  tel: { type: 'text', keyboard: 'tel' },
};

export const NUMERIC_INPUT_MODES = ['number', 'numeric-pad', 'decimal-pad'];

export function inputModeOf(mode: string | undefined): InputMode {
  return (mode && INPUT_MODES[mode]) || { type: 'text' };
}

/** What a numeric mode keeps of a typed or pasted text: "1 250,5 kg" becomes "1250.5". */
export function numberText(text: string): string {
  return text.replaceAll(',', '.').replace(/[^\d.-]/g, '');
}
