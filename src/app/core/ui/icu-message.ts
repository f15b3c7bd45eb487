type Values = Record<string, unknown>;
type Part = string | ((values: Values) => string);

const SYNTAX = /[{}#']/;

/**
 * Compiles a message with values, plurals and choices in ICU form. Written by hand since the texts use only a small
 * part of ICU, and the library would be a tenth of the scripts that the sign-in page waits for.
 */
export function compileMessage(message: string, locale: string): (values?: Values) => string {
  const parser = new MessageParser(message, locale);
  const parts = parser.parseParts();
  if (!parser.isAtEnd) throw new Error(`Unexpected "}" in "${message}"`);
  return (values = {}) => join(parts, values);
}

class MessageParser {
  private position = 0;
  private readonly pluralRules: Intl.PluralRules;
  private readonly numberFormat: Intl.NumberFormat;

  constructor(
    private readonly message: string,
    locale: string,
  ) {
    this.pluralRules = new Intl.PluralRules(locale);
    this.numberFormat = new Intl.NumberFormat(locale);
  }

  get isAtEnd(): boolean {
    return this.position >= this.message.length;
  }

  /**
   * Stops before the brace that closes the message, or at the end of the text. `pluralName` names the value that "#"
   * shows.
   */
  parseParts(pluralName?: string): Part[] {
    const parts: Part[] = [];
    while (!this.isAtEnd && this.next !== '}') {
      if (this.next === '{') parts.push(this.parseArgument());
      else if (this.next === '#' && pluralName) parts.push(this.parseNumberSign(pluralName));
      else parts.push(this.parseText());
    }
    return parts;
  }

  private get next(): string {
    return this.message[this.position];
  }

  private parseNumberSign(name: string): Part {
    this.position++;
    return (values) => this.numberFormat.format(Number(values[name]));
  }

  private parseText(): string {
    if (this.next === "'") return this.parseQuote();
    const length = this.message.slice(this.position + 1).search(SYNTAX);
    return this.take(length < 0 ? this.message.length : length + 1);
  }

  /** An apostrophe stands for itself unless it is doubled or stands before syntax, which it quotes. */
  private parseQuote(): string {
    this.position++;
    if (this.next === "'") return this.take(1);
    if (this.isAtEnd || !SYNTAX.test(this.next)) return "'";
    const end = this.message.indexOf("'", this.position + 1);
    const text = this.take((end < 0 ? this.message.length : end) - this.position);
    this.position++;
    return text;
  }

  private parseArgument(): Part {
    this.position++;
    const name = this.takeUntil(/[,}]/).trim();
    if (!name) throw new Error(`An argument without a name in "${this.message}"`);
    if (this.take(1) === '}') return (values) => String(valueOf(values, name));

    const type = this.takeUntil(/,/).trim();
    this.position++;
    if (type !== 'plural' && type !== 'select') throw new Error(`Unknown type "${type}"`);
    const cases = this.parseCases(type === 'plural' ? name : undefined);
    return (values) => join(this.choose(cases, valueOf(values, name), type === 'plural'), values);
  }

  private parseCases(pluralName?: string): Map<string, Part[]> {
    const cases = new Map<string, Part[]>();
    for (;;) {
      const key = this.takeUntil(/[{}]/).trim();
      if (this.take(1) === '}') break;
      cases.set(key, this.parseParts(pluralName));
      if (this.take(1) !== '}') throw new Error(`"${key}" is not closed in "${this.message}"`);
    }
    if (!cases.has('other')) throw new Error(`No "other" in "${this.message}"`);
    return cases;
  }

  private choose(cases: Map<string, Part[]>, value: unknown, isPlural: boolean): Part[] {
    const keys = isPlural ? [`=${String(value)}`, this.pluralRules.select(Number(value))] : [String(value)];
    return cases.get(keys.find((key) => cases.has(key)) ?? 'other')!;
  }

  private takeUntil(end: RegExp): string {
    const length = this.message.slice(this.position).search(end);
    if (length < 0) throw new Error(`A brace is not closed in "${this.message}"`);
    return this.take(length);
  }

  private take(length: number): string {
    return this.message.slice(this.position, (this.position += length));
  }
}

function valueOf(values: Values, name: string): unknown {
  if (!(name in values)) throw new Error(`No value for "${name}"`);
  return values[name];
}

function join(parts: Part[], values: Values): string {
  return parts.map((part) => (typeof part === 'string' ? part : part(values))).join('');
}
