type Messages = Record<string, unknown>;

export interface RefusedFields<Field extends string> {
  fields: Partial<Record<Field, string>>;
  /** By code. */
  parameters: Record<string, string>;
  /** Messages about the whole record, or about a field that the form doesn't have. */
  others: string[];
}

/** These names mean the whole record, so they are not shown. */
const GENERAL = ['base', 'form_error'];

/** Sorts the server's reasons by the fields of a form. Reasons about custom parameters lie one level deeper. */
export function refusedFields<Field extends string>(
  errors: unknown,
  names: Readonly<Record<string, Field>>,
  divider: string,
): RefusedFields<Field> {
  const refused: RefusedFields<Field> = { fields: {}, parameters: {}, others: [] };
  const text = (messages: unknown) => [messages].flat(2).filter(Boolean).join(divider);

  const spread = (messages: Messages): void => {
    const { validation_triggers_errors: rules, custom_parameters: parameters, ...own } = messages;
    if (rules) {
      const { field_errors, ...general } = asMessages(rules);
      spread({ ...general, ...asMessages(field_errors) });
    }
    for (const [code, reasons] of Object.entries(asMessages(parameters))) {
      if (text(reasons)) refused.parameters[code] = text(reasons);
    }
    for (const name of inOrder(own, names)) {
      const reason = text(own[name]);
      const field = Object.hasOwn(names, name) ? names[name] : undefined;
      if (!reason) continue;
      if (field) refused.fields[field] = [refused.fields[field], reason].filter(Boolean).join('\n');
      else refused.others.push(GENERAL.includes(name) ? reason : `${name}: ${reason}`);
    }
  };
  spread(asMessages(errors));
  return refused;
}

/** A single reason may come without a field's name. */
function asMessages(value: unknown): Messages {
  const isByName = typeof value === 'object' && value !== null && !Array.isArray(value);
  return isByName ? (value as Messages) : { base: value };
}

function inOrder(messages: Messages, names: object): string[] {
  const known = Object.keys(names).filter((name) => name in messages);
  return [...known, ...Object.keys(messages).filter((name) => !known.includes(name))];
}
